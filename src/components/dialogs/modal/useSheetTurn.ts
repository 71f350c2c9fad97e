import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useState, useSyncExternalStore} from 'react';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {type SheetPhase, SheetTurn, type SheetWish} from './SheetTurn';

/** The turn of one sheet, whose owner may already hold it. */
export const useTurn = (): SheetTurn => useState(() => new SheetTurn(ModalQueueService))[0];

/** Hands the owner's wish and the focus of the page over to the turn, and tells what becomes of it. */
export function useSheetTurn(
  turn: SheetTurn,
  {displayName, isVisible, withQueue}: SheetWish,
): SheetPhase {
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

  return useSyncExternalStore(
    turn.subscribe,
    () => turn.phase,
    () => 'hidden',
  );
}
