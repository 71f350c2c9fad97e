import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {PopupButtonText} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {ModalEnum} from './ModalEnum';
import {useQuestionDialog} from './useQuestionDialog';

/** Asks before it logs out. `onError` hears when that failed. */
export const useLogOutDialog = (logOut: () => Promise<void>, onError: () => void) =>
  useQuestionDialog({
    displayName: ModalEnum.logOut,
    picture: <SVG.ImageLogout height={140} width={180} />,
    title: 'log_out_confirm',
    confirmTitle: 'log_out',
    confirmIcon: <icons.IconLogOut color={colors.white} height={20} width={20} />,
    confirmReport: PopupButtonText.LOG_OUT,
    ids: {
      picture: automationIDs.myAccountDialogLogOutImage,
      title: automationIDs.myAccountDialogLogOutTitle,
      cancel: automationIDs.myAccountDialogLogOutCancelButton,
      cancelTitle: automationIDs.myAccountDialogLogOutCancelTitle,
      confirm: automationIDs.myAccountDialogLogOutConfirmButton,
      confirmTitle: automationIDs.myAccountDialogLogOutConfirmTitle,
      confirmIcon: automationIDs.myAccountDialogLogOutConfirmIcon,
    },
    onConfirm: () => {
      logOut().catch(onError);
    },
  });
