import {useState} from 'react';
import {Dialog} from '../Dialog';
import {Modal, type SheetControl} from '../modal/Modal';
import {CloseMethod} from './CloseMethod';
import {ListChoices, type ListChoicesProps} from './ListChoices';

export interface ListProps<Item> extends ListChoicesProps<Item>, SheetControl {
  displayName: string;
  withQueue?: boolean;
  /** The user closed the list without a choice. */
  onClose: (method: CloseMethod) => void;
}

/** A sheet with a choice of one among many. */
export function List<Item>({
  displayName,
  isVisible,
  turn,
  onModalHide,
  withQueue,
  onClose,
  ...choices
}: ListProps<Item>) {
  const [opening, setOpening] = useState({isVisible, count: 0});
  if (isVisible !== opening.isVisible) {
    setOpening({isVisible, count: opening.count + (isVisible ? 1 : 0)});
  }

  return (
    <Modal
      displayName={displayName}
      isVisible={isVisible}
      turn={turn}
      onModalHide={onModalHide}
      withQueue={withQueue}
      avoidKeyboard={choices.isSearchable}
      onClose={() => onClose(CloseMethod.CLICK_OUTSIDE)}
    >
      <Dialog onClose={() => onClose(CloseMethod.X_BUTTON_TAPPED)} scrollable={false}>
        <ListChoices key={opening.count} {...choices} />
      </Dialog>
    </Modal>
  );
}
