/*
 * Wraps its children in a SlidingDialog whose background drawing and minimum height both follow
 * from dialogType, and hands its remaining props on to that dialog.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';
import type {SheetControl} from '@/components/dialogs/modal/Modal';
import {SlidingDialog} from '@/components/dialogs/SlidingDialog';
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
  // The fixed props stand after the spread, so a caller's sheet props cannot replace them. The
  // drawing is scaled to cover the whole sheet from its top edge, and content may grow past the
  // minimum of 360 or 260.
  return (
    <SlidingDialog
      {...sheet}
      background={<Background height="100%" preserveAspectRatio="xMidYMin slice" width="100%" />}
      hasShadow={false}
      topBorderRadius={0}
    >
      <View style={{minHeight: calcWidth(isLarge ? 360 : 260)}}>{children}</View>
    </SlidingDialog>
  );
};
