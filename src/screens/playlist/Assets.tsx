/*
 * Shows a message with a single button in a modal sheet, and holds no state. The cross, the
 * backdrop and the button have separate callbacks, so the caller can tell the ways out apart. The
 * remaining props control the sheet and go to the modal unchanged.
 */
import {Dialog} from '@/components/dialogs/Dialog';
import {DialogMessage} from '@/components/dialogs/DialogMessage';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';

/**
 * The modal's own onClose is given onBackdropClose; the onClose declared here reaches the inner
 * dialog alone.
 */
interface AssetsProps extends SheetControl {
  /** The close cross. */
  onClose: () => void;
  /** A tap beside the dialog. */
  onBackdropClose: () => void;
  /**
   * The button does nothing else: closing the sheet is up to the caller.
   */
  onGotIt: () => void;
}

/** Says that the pictures and sounds of the exercises are still on their way. */
export const Assets = ({onClose, onBackdropClose, onGotIt, ...sheet}: AssetsProps) => (
  <Modal {...sheet} displayName="Assets" onClose={onBackdropClose}>
    <Dialog onClose={onClose}>
      <DialogMessage
        picture={<icons.AssetsNotReady />}
        testIDs={{
          picture: automationIDs.exerciseNotReadyIcon,
          title: automationIDs.exerciseNotReadyTitle,
          text: automationIDs.exerciseNotReadySubtitle,
        }}
        text="exercise_not_ready_subtitle"
        title="exercise_not_ready_title"
      >
        <Button
          mode="secondary"
          onPress={onGotIt}
          testID={automationIDs.exerciseNotReadyButton}
          triggerAnalytics={false}
        >
          got_it
        </Button>
      </DialogMessage>
    </Dialog>
  </Modal>
);
