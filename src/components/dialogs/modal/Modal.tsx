import type {SheetTurn} from './SheetTurn';
import {type SheetProps, SlidingSheet} from './SlidingSheet';
import {useSheetTurn, useTurn} from './useSheetTurn';

/** How an owner drives a dialog. Every dialog takes these and hands them on to its `Modal`. */
export interface SheetControl {
  isVisible: boolean;
  /** Comes with `useDialog`, whose `hide()` waits for the sheet. */
  turn?: SheetTurn;
  /** The sheet has slid out, and the next dialog may come. */
  onModalHide?: () => void;
}

export interface ModalProps extends SheetProps, SheetControl {
  /** The sheet's name in the dialog queue, one for each kind of dialog. */
  displayName: string;
  /** False: the sheet doesn't wait until other dialogs have gone. */
  withQueue?: boolean;
}

/** The bottom sheet that every dialog sits in. Sheets show one after another, unless told otherwise. */
export function Modal({
  displayName,
  isVisible,
  withQueue = true,
  turn,
  onModalHide,
  ...sheet
}: ModalProps) {
  const ownTurn = useTurn();
  const currentTurn = turn ?? ownTurn;
  const phase = useSheetTurn(currentTurn, {displayName, isVisible, withQueue});

  const handleHidden = () => {
    currentTurn.slidOut();
    onModalHide?.();
  };

  return phase === 'hidden' ? null : (
    <SlidingSheet {...sheet} isUp={phase === 'up'} onHidden={handleHidden} />
  );
}
