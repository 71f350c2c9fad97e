import type {ComponentProps, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {Button} from '@/components/molecules/Button';
import type {ButtonMode} from '@/components/molecules/getButtonProperties';
import {PopupCloseSource} from '@/constants/analyticPopups';
import type {TextKey} from '@/i18n/i18n';

/** The sheet's owner reports the taps. */
interface SheetButton
  extends Pick<
    ComponentProps<typeof Button>,
    | 'onPress'
    | 'disabled'
    | 'leading'
    | 'customButtonColor'
    | 'testID'
    | 'testIDLeading'
    | 'testIDTitle'
  > {
  title: TextKey;
}

interface AccountSheetProps extends SheetControl {
  displayName: string;
  /** Gets how the user has closed it. */
  onClose: (source: string) => void;
  buttons?: {decline: SheetButton; accept: SheetButton};
  children: ReactNode;
}

/** The sheets of the account page don't wait for other dialogs. */
export const AccountSheet = ({
  displayName,
  onClose,
  buttons,
  children,
  ...sheet
}: AccountSheetProps) => (
  <Modal
    {...sheet}
    displayName={displayName}
    onClose={() => onClose(PopupCloseSource.GRAY_AREA)}
    withQueue={false}
  >
    <Dialog
      foot={
        buttons && (
          <View style={styles.buttons}>
            <PairedButton {...buttons.decline} mode="secondary" />
            <PairedButton {...buttons.accept} />
          </View>
        )
      }
      onClose={() => onClose(PopupCloseSource.X)}
    >
      <View style={[styles.content, !!buttons && styles.aboveButtons]}>{children}</View>
    </Dialog>
  </Modal>
);

/** As wide as the other one, and beside it while both titles have room. */
const PairedButton = ({title, ...button}: SheetButton & {mode?: ButtonMode}) => (
  <Button
    {...button}
    btnStyle={styles.pairedButton}
    style={styles.pairedBox}
    triggerAnalytics={false}
  >
    {title}
  </Button>
);

const styles = StyleSheet.create({
  content: {alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 24},
  aboveButtons: {paddingBottom: 24},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 12},
  pairedBox: {flexGrow: 1, minWidth: '45%', maxWidth: '100%'},
  pairedButton: {flexGrow: 1},
});
