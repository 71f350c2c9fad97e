import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {
  AssessmentDialogBackgroundLarge,
  AssessmentDialogBackgroundSmall,
} from '../../drawings/pictures';
import {DIALOG_TYPE} from './defaultDialogProps';

export interface AssessmentDialogProps extends SheetControl {
  displayName: string;
  onModalShow?: () => void;
  dialogType: DIALOG_TYPE;
  children: ReactNode;
}

/** The dark sheet of the dialogs over the camera, as high as its background drawing. */
export const AssessmentDialog = ({dialogType, children, ...sheet}: AssessmentDialogProps) => {
  const isLarge = dialogType === DIALOG_TYPE.LARGE;
  const Background = isLarge ? AssessmentDialogBackgroundLarge : AssessmentDialogBackgroundSmall;
  return (
    <Modal {...sheet} hasShadow={false} topBorderRadius={0} withQueue={false}>
      <View style={isLarge ? styles.large : styles.small}>
        <Background height="100%" width="100%" />
        <View style={StyleSheet.absoluteFill}>{children}</View>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  // The drawings' own proportions.
  large: {width: '100%', aspectRatio: 375 / 360},
  small: {width: '100%', aspectRatio: 375 / 260},
});
