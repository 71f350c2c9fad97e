import {useEffect, useState} from 'react';
import {backButton} from '@/platform/backButton';
import {useNewest} from '@/utils/useNewest';
import {useScreenFocus} from './useScreenFocus';

/**
 * While the screen is on show, Android's back key calls the handler first, and goes back only when
 * that says false. Without a handler it does nothing.
 */
export function useBackHandler(handler?: () => boolean): void {
  const newest = useNewest(handler);
  const [isFocused, setIsFocused] = useState(false);
  useScreenFocus(setIsFocused);
  useEffect(() => {
    if (isFocused) {
      return backButton.subscribe(() => (newest.current ? newest.current() : true));
    }
  }, [isFocused]);
}
