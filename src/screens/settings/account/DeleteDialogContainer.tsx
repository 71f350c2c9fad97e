import {useState} from 'react';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import type {UserStore} from '@/stores/user/UserStore';
import {colors} from '@/theme/colors';
import {unawaited} from '@/utils/unawaited';
import {AccountCard} from './AccountCard';
import {useAccountDeletedDialog} from './dialogs/useAccountDeletedDialog';
import {useAuthErrorDialog} from './dialogs/useAuthErrorDialog';
import {useDeleteDialog} from './dialogs/useDeleteDialog';
import {useWhyDeleteDialog} from './dialogs/useWhyDeleteDialog';

interface DeleteDialogContainerProps {
  userStore: Pick<UserStore, 'deleteUser' | 'clearUserdata'>;
  onError: () => void;
}

/** Deletes the account: a question, a reason, the phone's lock, and only then the request. */
export function DeleteDialogContainer({userStore, onError}: DeleteDialogContainerProps) {
  const [isDeleting, setIsDeleting] = useState(false);

  const deleteAccount = async () => {
    setIsDeleting(true);
    try {
      await userStore.deleteUser();
      farewell.show();
    } catch {
      onError();
    } finally {
      setIsDeleting(false);
    }
  };

  const farewell = useAccountDeletedDialog(() =>
    unawaited('Clearing the phone', userStore.clearUserdata()),
  );
  const refusal = useAuthErrorDialog(() => reasons.toggleDialog(true));
  const reasons = useWhyDeleteDialog({
    deleteAccount,
    onRefusal: () => refusal.toggleDialog(true),
  });
  const question = useDeleteDialog(() => reasons.toggleDialog(true));

  return (
    <>
      <AccountCard
        analytics={AnalyticEvents.delete_account_tapped}
        buttonTitle="delete_account"
        buttonTitleStyle={{color: colors.red_form}}
        onPress={() => question.toggleDialog(true)}
        testIdButtonTitle={automationIDs.deleteAccountButtonTitle}
      />
      {question.dialog}
      {reasons.dialog}
      {refusal.dialog}
      {farewell.dialog}
      <BlockingLoader visible={isDeleting} />
    </>
  );
}
