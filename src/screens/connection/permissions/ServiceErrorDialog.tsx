import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {typography} from '@/theme/typography';
import type {DialogAction} from '../DialogAction';

interface ServiceErrorDialogProps extends SheetControl {
  displayName: string;
  /** A drawing. */
  image: ReactNode;
  /** Final texts. */
  title: string;
  subtitle: string;
  positiveAction: DialogAction;
  negativeAction: DialogAction;
  /** The close cross. */
  onClose: () => void;
  /** A tap beside the dialog. */
  onBackDropClose: () => void;
}

/** Still larger than the text below it; beyond it the buttons would leave a small screen. */
const TITLE_SIZE_LIMIT = 1.5;

/** Says which permission or service the search for the sensor lacks. */
export const ServiceErrorDialog = ({
  displayName,
  image,
  title,
  subtitle,
  positiveAction,
  negativeAction,
  onClose,
  onBackDropClose,
  ...sheet
}: ServiceErrorDialogProps) => (
  <Modal {...sheet} displayName={displayName} onClose={onBackDropClose}>
    <Dialog
      containerStyle={styles.dialog}
      foot={
        <View style={styles.buttons}>
          <Button
            mode="text"
            onPress={negativeAction.action}
            testID={automationIDs.sensorConnectionErrorButtonTwo}
            triggerAnalytics={false}
          >
            {negativeAction.title}
          </Button>
          <Button
            mode="secondary"
            onPress={positiveAction.action}
            style={styles.positiveButton}
            testID={automationIDs.sensorConnectionErrorButtonOne}
            triggerAnalytics={false}
          >
            {positiveAction.title}
          </Button>
        </View>
      }
      onClose={onClose}
    >
      {useHasPictureRoom() && (
        <SvgView
          style={styles.picture}
          svg={image}
          testID={automationIDs.sensorConnectionErrorIcon}
        />
      )}
      <Text
        accessibilityRole="header"
        isNotTranslated
        maxFontSizeMultiplier={TITLE_SIZE_LIMIT}
        style={[styles.inset, styles.title]}
        testID={automationIDs.sensorConnectionErrorTitle}
      >
        {title}
      </Text>
      <Text
        isNotTranslated
        style={[styles.inset, styles.subtitle]}
        testID={automationIDs.sensorConnectionErrorSubtitle}
      >
        {subtitle}
      </Text>
    </Dialog>
  </Modal>
);

const styles = StyleSheet.create({
  dialog: {alignItems: 'flex-start', paddingBottom: 24},
  inset: {marginHorizontal: 24},
  // Level with the close cross.
  picture: {marginTop: -20, marginHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 16},
  subtitle: {...typography.body_medium.DarkGreyRegular, marginTop: 8},
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
  },
  positiveButton: {flexGrow: 1, maxWidth: 200},
});
