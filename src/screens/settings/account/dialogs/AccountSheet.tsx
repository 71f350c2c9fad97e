import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {PopupCloseSource} from '@/constants/analyticPopups';

interface AccountSheetProps extends SheetControl {
  displayName: string;
  /** Gets how the user has closed it. */
  onClose: (source: string) => void;
  /** Two, with the look of `PAIRED`. */
  buttons?: ReactNode;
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
      foot={buttons && <View style={styles.buttons}>{buttons}</View>}
      onClose={() => onClose(PopupCloseSource.X)}
    >
      <View style={[styles.content, !!buttons && styles.aboveButtons]}>{children}</View>
    </Dialog>
  </Modal>
);

const styles = StyleSheet.create({
  content: {alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 24},
  aboveButtons: {paddingBottom: 24},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 12},
});

/** For buttons that stand side by side, as wide as each other, while their titles have room. */
export const PAIRED = {
  style: {flexGrow: 1, minWidth: '45%', maxWidth: '100%'},
  btnStyle: {flexGrow: 1},
} as const;
