import {type RefObject, useInsertionEffect, useRef} from 'react';

/** A ref to the value of the latest render, for timers and listeners. */
export function useNewest<T>(value: T): Readonly<RefObject<T>> {
  const newest = useRef(value);
  // Insertion effects run before all others, which may already read it.
  useInsertionEffect(() => {
    newest.current = value;
  });
  return newest;
}
