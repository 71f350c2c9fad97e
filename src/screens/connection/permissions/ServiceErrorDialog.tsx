import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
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
    <Dialog containerStyle={styles.dialog} onClose={onClose}>
      <SvgView
        style={styles.picture}
        svg={image}
        testID={automationIDs.sensorConnectionErrorIcon}
      />
      <Text
        accessibilityRole="header"
        isNotTranslated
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
      <Divider style={styles.line} />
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
    </Dialog>
  </Modal>
);

const styles = StyleSheet.create({
  dialog: {alignItems: 'flex-start'},
  inset: {marginHorizontal: 24},
  // Level with the close cross.
  picture: {marginTop: -20, marginHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 16},
  subtitle: {...typography.body_medium.DarkGreyRegular, marginTop: 8},
  line: {alignSelf: 'stretch', marginTop: 24},
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignSelf: 'stretch',
    justifyContent: 'flex-end',
    gap: 12,
    marginTop: 16,
    paddingHorizontal: 24,
  },
  positiveButton: {flexGrow: 1, maxWidth: 200},
});
