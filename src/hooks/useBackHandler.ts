import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';
import {BackHandler} from 'react-native';
import {useNewest} from '@/utils/useNewest';

/**
 * While the screen is on show, Android's back key calls the handler first, and goes back only when
 * that says false. Without a handler it does nothing.
 */
export function useBackHandler(handler?: () => boolean): void {
  const newest = useNewest(handler);
  useFocusEffect(
    useCallback(() => {
      const subscription = BackHandler.addEventListener('hardwareBackPress', () =>
        newest.current ? newest.current() : true,
      );
      return () => subscription.remove();
    }, []),
  );
}
