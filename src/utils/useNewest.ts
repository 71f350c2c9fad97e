import {type RefObject, useInsertionEffect, useRef} from 'react';

/** For timers and listeners that outlive a drawing: the value that the owner passed at its latest one. */
export function useNewest<T>(value: T): Readonly<RefObject<T>> {
  const newest = useRef(value);
  // Before all other effects, which may already read it.
  useInsertionEffect(() => {
    newest.current = value;
  });
  return newest;
}
