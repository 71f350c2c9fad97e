import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {SVG} from '@/components/icons/SVG';
import {PopupButtonText} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {useQuestionDialog} from './useQuestionDialog';

/** The first question before an account is deleted. `onAccept` runs once the sheet has gone. */
export const useDeleteDialog = (onAccept: () => void) =>
  useQuestionDialog({
    displayName: 'DeleteDialog',
    picture: <SVG.IconDeleteAccount height={140} width={180} />,
    title: 'delete_account_title',
    text: (
      <>
        <Text style={styles.text} testID={automationIDs.myAccountDialogWhyDeleteSubtitle}>
          delete_account_subtitle
        </Text>
        <Text style={styles.emphasis} testID={automationIDs.myAccountDialogWhyDeleteSubtitle}>
          delete_account_subtitle_2
        </Text>
      </>
    ),
    confirmTitle: 'delete',
    confirmColor: colors.red_form,
    confirmReport: PopupButtonText.DELETE,
    ids: {
      picture: automationIDs.myAccountDialogDeleteImage,
      title: automationIDs.myAccountDialogDeleteTitle,
      cancel: automationIDs.myAccountDialogDeleteCancelButton,
      cancelTitle: automationIDs.myAccountDialogDeleteCancelTitle,
      confirm: automationIDs.myAccountDialogDeleteConfirmButton,
      confirmTitle: automationIDs.myAccountDialogDeleteConfirmTitle,
    },
    onConfirm: hidden => void hidden.then(onAccept),
  });

const styles = StyleSheet.create({
  text: {...typography.body_medium.DarkGreyRegular, marginTop: 12, textAlign: 'center'},
  emphasis: {...typography.body_medium.DarkSemiBold, textAlign: 'center'},
});
