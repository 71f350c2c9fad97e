/*
 * Holds the texts and icons of the exit, skip and stopped dialogs as plain data; the object's type
 * is also the shape that any replacement passed as dialogsProps must have.
 */
import {icons} from '@/components/icons/icons';
import {IconRecordingPause} from '../../drawings/icons';

/** The two sizes of the dialogs over the camera. */
export const DIALOG_TYPE = {LARGE: 'LARGE', SMALL: 'SMALL'} as const;
/**
 * Type and constant share a name, so one import gives both the value DIALOG_TYPE.LARGE and the
 * union 'LARGE' | 'SMALL'.
 */
export type DIALOG_TYPE = (typeof DIALOG_TYPE)[keyof typeof DIALOG_TYPE];

/** What the dialogs say that interrupt the filming. */
export const defaultDialogProps = {
  exitDialogProps: {
    dialogTitle: 'Are you sure you want to exit this assessment?',
    leftOption: {text: 'Cancel'},
    rightOption: {text: 'Yes'},
  },
  skipDialogProps: {
    dialogTitle: 'Are you sure you want to skip to next test?',
    leftOption: {text: 'Cancel'},
    rightOption: {text: 'Yes'},
  },
  recordingStoppedDialogProps: {
    dialogTitle: 'Assessment stopped!',
    dialogSubtitle: 'Please restart and record this exercise again.',
    leftOption: {text: 'Exit', svg: icons.IconClose},
    centerOption: {text: 'Restart', svg: IconRecordingPause},
    rightOption: {text: 'Skip', svg: icons.IconSkip},
    instruction: {text: 'Instruction', svg: icons.IconInfoFill},
  },
};
