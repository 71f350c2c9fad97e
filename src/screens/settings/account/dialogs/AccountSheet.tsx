import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {PopupCloseSource} from '@/constants/analyticPopups';

interface AccountSheetProps extends SheetControl {
  displayName: string;
  /** Gets how the user has closed it. */
  onClose: (source: string) => void;
  children: ReactNode;
}

/** The sheets of the account page don't wait for other dialogs. */
export const AccountSheet = ({displayName, onClose, children, ...sheet}: AccountSheetProps) => (
  <Modal
    {...sheet}
    displayName={displayName}
    onClose={() => onClose(PopupCloseSource.GRAY_AREA)}
    withQueue={false}
  >
    <Dialog onClose={() => onClose(PopupCloseSource.X)}>
      <View style={styles.content}>{children}</View>
    </Dialog>
  </Modal>
);

/** Two buttons of half the width each. */
export const ButtonPair = ({children}: {children: ReactNode}) => (
  <View style={styles.pair}>{children}</View>
);

const styles = StyleSheet.create({
  content: {alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 24},
  pair: {flexDirection: 'row', alignSelf: 'stretch', gap: 12, marginTop: 24},
});

export const HALF_WIDTH = {flex: 1, minWidth: 0} as const;
