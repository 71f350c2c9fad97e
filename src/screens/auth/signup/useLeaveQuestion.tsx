import {useEffect, useRef} from 'react';
import {TitledModal} from '@/components/dialogs/TitledModal';
import {useDialog} from '@/components/dialogs/useDialog';
import {useNewest} from '@/utils/useNewest';
import {useAuthNavigation} from '../shared/authNavigation';

/**
 * Asks before a link from outside takes the place of a page on which the user has typed something.
 * The page draws `question`.
 */
export function useLeaveQuestion(hasEntries: () => boolean) {
  const navigation = useAuthNavigation();
  const {sheet, show, hide} = useDialog({reportedAs: 'leave_signup_title'});
  const leave = useRef<() => void>(undefined);
  const newest = useNewest({hasEntries});

  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        const {action} = event.data;
        // Only links reset the navigation. Going back needs no question.
        if (action.type === 'RESET' && newest.current.hasEntries()) {
          event.preventDefault();
          leave.current = () => navigation.dispatch(action);
          show();
        }
      }),
    [navigation],
  );

  const question = (
    <TitledModal
      {...sheet}
      displayName="LeaveSignup"
      neutralButton={{title: 'no', onPress: hide}}
      onBackdropClose={hide}
      onClose={hide}
      positiveButton={{
        title: 'yes',
        onPress: async () => {
          await hide();
          leave.current?.();
        },
      }}
      subTitle="leave_signup_subtitle"
      title="leave_signup_title"
    />
  );
  return {question};
}
