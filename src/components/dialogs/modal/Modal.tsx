import {useState} from 'react';
import {type SheetProps, SlidingSheet} from './SlidingSheet';
import {useSheetTurn} from './useSheetTurn';

export interface ModalProps extends SheetProps {
  /** The sheet's name in the dialog queue, one for each kind of dialog. */
  displayName: string;
  isVisible: boolean;
  /** False: the sheet doesn't wait until other dialogs have gone. */
  withQueue?: boolean;
  /** The sheet has slid out, and the next dialog may come. */
  onModalHide?: () => void;
}

/** The bottom sheet that every dialog sits in. Sheets show one after another, unless told otherwise. */
export function Modal({
  displayName,
  isVisible,
  withQueue = true,
  onModalHide,
  ...sheet
}: ModalProps) {
  const {isUp, slidOut} = useSheetTurn({displayName, isVisible, withQueue});
  const [isDrawn, setIsDrawn] = useState(false);
  if (isUp && !isDrawn) {
    setIsDrawn(true);
  }

  const handleHidden = () => {
    if (slidOut()) {
      setIsDrawn(false);
      onModalHide?.();
    }
  };

  return isDrawn ? <SlidingSheet {...sheet} isUp={isUp} onHidden={handleHidden} /> : null;
}
