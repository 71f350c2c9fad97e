import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';
import {backButton} from '@/platform/backButton';
import {useNewest} from '@/utils/useNewest';

/**
 * While the screen is on show, Android's back key calls the handler first, and goes back only when
 * that says false. Without a handler it does nothing.
 */
export function useBackHandler(handler?: () => boolean): void {
  const newest = useNewest(handler);
  useFocusEffect(
    useCallback(() => backButton.subscribe(() => (newest.current ? newest.current() : true)), []),
  );
}
