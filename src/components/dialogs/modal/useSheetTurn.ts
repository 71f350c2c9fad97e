import {useEffect, useState, useSyncExternalStore} from 'react';
import {useScreenFocus} from '@/hooks/useScreenFocus';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {type SheetPhase, SheetTurn, type SheetWish} from './SheetTurn';

/** A new turn for one sheet. */
export const useTurn = (): SheetTurn => useState(() => new SheetTurn(ModalQueueService))[0];

/** Tells the turn what the owner wants and whether the page has focus. Returns the sheet's phase. */
export function useSheetTurn(
  turn: SheetTurn,
  {displayName, isVisible, withQueue}: SheetWish,
): SheetPhase {
  useScreenFocus(isFocused => turn.setFocused(isFocused));

  // After the effect above: a sheet that is visible from the start must already hear the queue.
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
