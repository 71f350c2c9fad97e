/*
 * Opens the app's dialogs from triggers, in three groups that share no state. The first shows
 * dialogs one by one, some with their visibility kept here and some with it kept in their hooks.
 * The second leads from one dialog to the next by waiting for the first to hide. The third leaves
 * the waiting to the modals: it asks for the next sheet at the moment it lets go of the last, or
 * for three at once.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {CalibrationIncompleteDialog} from '@/components/dialogs/CalibrationIncompleteDialog';
import {Dialog} from '@/components/dialogs/Dialog';
import {InfoDialog} from '@/components/dialogs/InfoDialog';
import {LowBatteryDialog} from '@/components/dialogs/LowBatteryDialog';
import {ModalPopup} from '@/components/dialogs/ModalPopup';
import {Modal} from '@/components/dialogs/modal/Modal';
import {TitledModal} from '@/components/dialogs/TitledModal';
import {useDfuChargeSensorDialog} from '@/components/dialogs/useDfuChargeSensorDialog';
import {useDialog} from '@/components/dialogs/useDialog';
import {useManageSubscriptionDialog} from '@/components/dialogs/useManageSubscriptionDialog';
import {useSomethingWentWrongDialog} from '@/components/dialogs/useSomethingWentWrongDialog';
import {useSupportDialog} from '@/components/dialogs/useSupportDialog';
import {SvgIcon} from '@/components/icons/SvgIcon';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {useAssetsDialog} from '@/screens/playlist/useAssetsDialog';
import {StandupToggleHintDialog} from '@/screens/posture/dialogs/StandupToggleHintDialog';
import {Sample} from '../Sample';
import {Trigger} from '../Trigger';

export default function Dialogs() {
  return (
    <>
      <FixedDialogs />
      <Conversation />
      <Queue />
    </>
  );
}

function FixedDialogs() {
  // Names the open dialog among those whose visibility is kept here. A trigger stores its own
  // name, and each dialog compares it with the same words, so both must change together. Dialogs
  // from hooks keep their own visibility and don't touch this.
  const [shown, setShown] = useState('');
  const hide = () => setShown('');
  // Each of these hooks returns its dialog as an element along with a way to open it. The element
  // has to be drawn below, or opening it would show nothing.
  const failure = useSomethingWentWrongDialog();
  const charge = useDfuChargeSensorDialog();
  const support = useSupportDialog();
  const subscription = useManageSubscriptionDialog();
  const assets = useAssetsDialog();

  // No button of this page closes this dialog, so a timer takes it away after 3000 milliseconds.
  const showCharge = () => {
    charge.setDialogVisible(true);
    setTimeout(() => charge.setDialogVisible(false), 3000);
  };

  return (
    <Sample name="Dialogs">
      <Trigger name="SomethingWrongDialog" onPress={() => failure.toggleModal(true)} />
      <Trigger name="DfuChargeSensorDialog, for 3 seconds" onPress={showCharge} />
      <Trigger name="useSupportDialog" onPress={() => support.toggleDialog(true)} />
      <Trigger name="useManageSubscriptionDialog" onPress={subscription.toggleDialog} />
      <Trigger name="useAssetsDialog" onPress={() => assets.toggleDialog(true)} />
      {[
        'TitledModal',
        'ModalPopup',
        'CalibrationIncompleteDialog',
        'InfoDialog',
        'LowBatteryDialog',
        'StandupToggleHintDialog',
        'Dialog with support',
      ].map(name => (
        <Trigger key={name} name={name} onPress={() => setShown(name)} />
      ))}
      {failure.dialog}
      {charge.dialog}
      {support.dialog}
      {subscription.dialog}
      {assets.dialog}
      <TitledModal
        displayName="TitledModal"
        iconContainerStyle={styles.picture}
        iconElement={<SvgIcon name="AccountExistsIcon" />}
        isVisible={shown === 'TitledModal'}
        neutralButton={{title: 'cancel', onPress: hide}}
        onBackdropClose={hide}
        onClose={hide}
        positiveButton={{title: 'try_again', onPress: hide}}
        subTitle="check_internet"
        title="no_internet"
      />
      <ModalPopup
        isVisible={shown === 'ModalPopup'}
        onBackdropClose={hide}
        onClose={hide}
        onNeutralAction={hide}
        onPositiveAction={hide}
        subtitle="assesment_already_done_override_3"
        title="assesment_already_done_today"
      />
      <CalibrationIncompleteDialog
        isVisible={shown === 'CalibrationIncompleteDialog'}
        onClose={hide}
        onGoToPostureTraining={hide}
      />
      <InfoDialog
        description="uptime_description"
        displayName="Information"
        isVisible={shown === 'InfoDialog'}
        onClose={hide}
        title="uptime_title"
      />
      <LowBatteryDialog
        isVisible={shown === 'LowBatteryDialog'}
        onBackdropClose={hide}
        onClose={hide}
        onNeutralAction={hide}
        onPositiveAction={hide}
        screenName={AnalyticScreens.exercise}
      />
      <StandupToggleHintDialog isVisible={shown === 'StandupToggleHintDialog'} onClose={hide} />
      <Modal displayName="Support" isVisible={shown === 'Dialog with support'} onClose={hide}>
        <Dialog onClose={hide} onSecondaryCta={hide} withSupport>
          <Text accessibilityRole="header">check_internet</Text>
        </Dialog>
      </Modal>
    </Sample>
  );
}

/** One dialog leads to the next. */
function Conversation() {
  // Each useDialog keeps the visibility of one dialog. Its `sheet` is spread into the modal and
  // takes the place of isVisible, which is why that prop isn't given here.
  const question = useDialog();
  const answer = useDialog();
  const showAnswer = async () => {
    // Waits for the question to finish hiding before the answer is asked for. Without the wait,
    // both sheets would be asked to change at the same time.
    await question.hide();
    answer.show();
  };

  return (
    <Sample name="useDialog">
      <Trigger name="A question and its answer" onPress={question.show} />
      <TitledModal
        {...question.sheet}
        displayName="Question"
        neutralButton={{title: 'cancel', onPress: question.hide}}
        onBackdropClose={question.hide}
        onClose={question.hide}
        positiveButton={{title: 'continue', onPress: showAnswer}}
        title="uptime_title"
      />
      <InfoDialog
        {...answer.sheet}
        description="uptime_description"
        displayName="Answer"
        onClose={answer.hide}
        title="uptime_title"
      />
    </Sample>
  );
}

/** The sheets hand over to each other; each shows only once the one before it has gone. */
function Queue() {
  // The number of the sheet to show; 0 is none. Leaving sheet 1 sets 2, so in a single drawing the
  // first sheet loses its visibility and the second gets it. Leaving sheet 3 sets 4, which matches
  // no sheet and ends the row. The first trigger starts it again at 1.
  const [step, setStep] = useState(0);
  // Raises all three Together sheets in the same drawing. They don't depend on `step`, and each is
  // closed by itself.
  const [isEverything, setIsEverything] = useState(false);
  const sheets = [1, 2, 3];
  // The sheets have neither a close button nor an onClose, so the trigger inside is the way on.
  // That keeps the steps in order: 1, 2, 3.
  return (
    <Sample name="Queue">
      <Trigger name="One after another" onPress={() => setStep(1)} />
      <Trigger name="All at once" onPress={() => setIsEverything(true)} />
      <Trigger name="Reset" onPress={() => setIsEverything(false)} />
      {sheets.map(number => (
        <Modal key={number} displayName={`Step ${number}`} isVisible={step === number}>
          <Dialog hideClose>
            <View style={styles.content}>
              <Trigger name={`Leave step ${number}`} onPress={() => setStep(number + 1)} />
            </View>
          </Dialog>
        </Modal>
      ))}
      {sheets.map(number => (
        <Together key={number} number={number} isRaised={isEverything} />
      ))}
    </Sample>
  );
}

/**
 * One of the sheets raised at once. The parent says whether it is raised, the sheet itself whether
 * it was closed, and it asks to be seen only while raised and not closed.
 */
function Together({number, isRaised}: {number: number; isRaised: boolean}) {
  // Kept in each sheet, not in Queue, so closing sheet 1 leaves sheets 2 and 3 still asking to be
  // shown.
  const [isClosed, setIsClosed] = useState(false);
  return (
    <Modal displayName={`Together ${number}`} isVisible={isRaised && !isClosed}>
      <Dialog hideClose>
        <View style={styles.content}>
          <Trigger name={`Close sheet ${number}`} onPress={() => setIsClosed(true)} />
        </View>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  picture: {alignItems: 'center'},
  content: {padding: 24},
});
