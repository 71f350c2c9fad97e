import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useState, useSyncExternalStore} from 'react';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {SheetTurn, type SheetWish} from './SheetTurn';

interface SheetState {
  isUp: boolean;
  slidOut: () => boolean;
}

/** Tells a sheet whether it is up, and tells the dialog queue what becomes of the sheet. */
export function useSheetTurn({displayName, isVisible, withQueue}: SheetWish): SheetState {
  const [turn] = useState(() => new SheetTurn(ModalQueueService));
  // Absent for dialogs that stand around the navigation; nothing ever takes their focus away.
  const screen = useContext(NavigationContext);

  useEffect(() => {
    const updateFocus = () => turn.setFocused(screen?.isFocused() ?? true);
    updateFocus();
    const stopFocus = screen?.addListener('focus', updateFocus);
    const stopBlur = screen?.addListener('blur', updateFocus);
    return () => {
      stopFocus?.();
      stopBlur?.();
    };
  }, [turn, screen]);

  // Only now, so that a sheet raised on its first draw already hears the queue call its name.
  useEffect(() => {
    turn.setWish({displayName, isVisible, withQueue});
  }, [turn, displayName, isVisible, withQueue]);

  useEffect(() => () => turn.end(), [turn]);

  const isUp = useSyncExternalStore(
    turn.subscribe,
    () => turn.isUp,
    () => false,
  );
  return {isUp, slidOut: () => turn.slidOut()};
}
