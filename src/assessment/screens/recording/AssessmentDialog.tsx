import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {calcWidth} from '@/utils/sizeUtils';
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

/** The dark sheet of the dialogs over the camera, at least as high as its background drawing. */
export const AssessmentDialog = ({dialogType, children, ...sheet}: AssessmentDialogProps) => {
  const isLarge = dialogType === DIALOG_TYPE.LARGE;
  const Background = isLarge ? AssessmentDialogBackgroundLarge : AssessmentDialogBackgroundSmall;
  return (
    <Modal {...sheet} hasShadow={false} topBorderRadius={0} withQueue={false}>
      <ScrollView bounces={false} style={styles.scroll}>
        <View style={StyleSheet.absoluteFill}>
          <Background height="100%" preserveAspectRatio="xMidYMin slice" width="100%" />
        </View>
        <Content minHeight={calcWidth(isLarge ? 360 : 260)}>{children}</Content>
      </ScrollView>
    </Modal>
  );
};

/** Asks for the inset within the sheet: the page behind it has used up its own. */
const Content = ({minHeight, children}: {minHeight: number; children: ReactNode}) => (
  <View style={{minHeight, paddingBottom: useBottomInset()}}>{children}</View>
);

const styles = StyleSheet.create({
  // As high as its content.
  scroll: {flexGrow: 0},
});
