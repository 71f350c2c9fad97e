import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {PopupCloseSource} from '@/constants/analyticPopups';

interface AccountSheetProps extends SheetControl {
  displayName: string;
  /** Gets how the user has closed it. */
  onClose: (source: string) => void;
  /** False for content that scrolls by itself. */
  scrollable?: boolean;
  children: ReactNode;
}

/** The sheets of the account page don't wait for other dialogs. */
export const AccountSheet = ({
  displayName,
  onClose,
  scrollable = true,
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
      containerStyle={!scrollable && styles.shrinking}
      onClose={() => onClose(PopupCloseSource.X)}
      scrollable={scrollable}
    >
      <View style={[styles.content, !scrollable && styles.shrinking]}>{children}</View>
    </Dialog>
  </Modal>
);

/** Two buttons of half the width each. */
export const ButtonPair = ({children}: {children: ReactNode}) => (
  <View style={styles.pair}>{children}</View>
);

const styles = StyleSheet.create({
  // Leaves the room to the list inside, which scrolls.
  shrinking: {flexShrink: 1},
  content: {alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 24},
  pair: {flexDirection: 'row', alignSelf: 'stretch', gap: 12, marginTop: 24},
});

/** For the buttons of a pair: as wide as each other, and as high. */
export const HALF_WIDTH = {style: {flex: 1, minWidth: 0}, btnStyle: {flexGrow: 1}} as const;
