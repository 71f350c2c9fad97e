import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {SVG} from '@/components/icons/SVG';
import {Button} from '@/components/molecules/Button';
import {PopupCloseSource} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {ConnectionFlow} from '@/constants/connectionFlowConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import type {DialogAction} from '../DialogAction';
import {SensorInstruction} from '../pairing/SensorInstruction';

interface ConnectionErrorDialogProps extends SheetControl {
  /** The last dialogs of the two ladders ask to restart the phone, the others to look after the sensor. */
  displayName: string;
  /** A drawing. */
  image: ReactNode;
  title?: TextKey;
  instructionsTitleOne?: TextKey;
  instructionsTitleThree?: TextKey;
  positiveAction: DialogAction;
  negativeAction?: DialogAction;
  /** Gets the way in which the user closed the dialog. */
  onModalClose: (source: string) => void;
  connectionFlow?: ConnectionFlow;
}

const RESTART_DIALOGS: readonly string[] = [
  'ConnectionErrorThree',
  'ConnectionErrorThreeConnectionFlow',
];

/** Says that the sensor can't be connected, and what to do about it. */
export function ConnectionErrorDialog({
  displayName,
  image,
  title,
  instructionsTitleOne,
  instructionsTitleThree,
  positiveAction,
  negativeAction,
  onModalClose,
  connectionFlow,
  ...sheet
}: ConnectionErrorDialogProps) {
  const isAtStart = displayName === 'ConnectionErrorThree';
  const hasPictureRoom = useHasPictureRoom();
  return (
    <Modal
      {...sheet}
      displayName={displayName}
      onClose={() => onModalClose(PopupCloseSource.GRAY_AREA)}
    >
      <Dialog
        containerStyle={styles.dialog}
        foot={
          <>
            <Button
              onPress={positiveAction.action}
              testID={automationIDs.sensorConnectionErrorButtonOne}
              triggerAnalytics={false}
            >
              {positiveAction.title}
            </Button>
            {negativeAction && (
              <Button
                mode="text"
                onPress={negativeAction.action}
                testID={automationIDs.sensorConnectionErrorButtonTwo}
                triggerAnalytics={false}
              >
                {negativeAction.title}
              </Button>
            )}
          </>
        }
        onClose={() => onModalClose(PopupCloseSource.X)}
      >
        {hasPictureRoom && (
          <SvgView
            style={isAtStart ? styles.inset : styles.centred}
            svg={image}
            testID={automationIDs.sensorConnectionErrorIcon}
          />
        )}
        {RESTART_DIALOGS.includes(displayName) ? (
          <View style={styles.inset}>
            <Text
              accessibilityRole="header"
              style={styles.title}
              testID={automationIDs.sensorConnectionErrorTitle}
            >
              we_cant_connect
            </Text>
            <Text style={styles.subtitle} testID={automationIDs.sensorConnectionErrorSubtitle}>
              {connectionFlow === ConnectionFlow.PostureSAOnboarding
                ? 'restart_phone'
                : 'restart_phone_with_support'}
            </Text>
          </View>
        ) : (
          <View style={styles.instructions}>
            {title && (
              <Text
                accessibilityRole="header"
                style={[styles.title, hasPictureRoom && styles.besideIcons]}
                testID={automationIDs.sensorConnectionErrorTitle}
              >
                {title}
              </Text>
            )}
            {instructionsTitleOne && (
              <SensorInstruction
                containerStyle={styles.instruction}
                icon={<SVG.IconPowerButton {...ICON_SIZE} />}
                index={0}
                title={instructionsTitleOne}
              />
            )}
            <SensorInstruction
              containerStyle={styles.instruction}
              icon={<SVG.IconCharger {...ICON_SIZE} />}
              index={1}
              title="see_red_light"
            />
            {instructionsTitleThree && (
              <SensorInstruction
                containerStyle={styles.instruction}
                icon={<SVG.IconBluetooth {...ICON_SIZE} />}
                index={2}
                title={instructionsTitleThree}
              />
            )}
          </View>
        )}
      </Dialog>
    </Modal>
  );
}

const ICON_SIZE = {width: 36, height: 36};

const styles = StyleSheet.create({
  dialog: {alignItems: 'flex-start', paddingBottom: 24},
  // Level with the close cross.
  centred: {alignSelf: 'center', marginTop: -20},
  inset: {marginHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 16},
  subtitle: {...typography.body_medium.DarkGreyRegular, marginTop: 8},
  instructions: {alignSelf: 'stretch', gap: 16, paddingHorizontal: 24},
  instruction: {gap: 12},
  // The title lines up with the texts beneath it, which stand behind icons. Large letters need the room.
  besideIcons: {marginLeft: 48},
});
