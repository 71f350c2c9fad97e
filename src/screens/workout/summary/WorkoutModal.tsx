import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {colors} from '@/theme/colors';

interface WorkoutModalProps extends SheetControl {
  displayName: string;
  /** The content may rise above the sheet. */
  overflow?: boolean;
  children: ReactNode;
}

/** The sheets at the end of a workout. Nobody can close them: each leads to the next by itself. */
export const WorkoutModal = ({children, ...sheet}: WorkoutModalProps) => (
  <Modal {...sheet} avoidKeyboard backdropOpacity={0.7}>
    <View style={styles.content}>{children}</View>
  </Modal>
);

const styles = StyleSheet.create({
  content: {
    flexShrink: 1,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.white,
  },
});
