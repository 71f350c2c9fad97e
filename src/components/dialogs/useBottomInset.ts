import {useContext} from 'react';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';

/** The strip at the bottom of the screen that belongs to the system; 0 on phones without one. */
export const useBottomInset = (): number => useContext(SafeAreaInsetsContext)?.bottom ?? 0;
