import {useEffect, useRef} from 'react';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {links} from '@/platform/links';
import {Logger} from '@/services/logger/Logger';
import {useStore} from '@/stores/useStore';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {getPostureEnrollmentUrl} from '@/utils/getPostureEnrollmentUrl';
import {unawaited} from '@/utils/unawaited';
import {useAppState} from './useAppState';

/** Opens the web page on which exercise users enrol in the posture program. */
export function usePostureMigration(isRefreshedOnReturn = false) {
  const {userStore} = useStore();
  const {isForeground, prevAppState} = useAppState();
  const isPageOpened = useRef(false);

  useEffect(() => {
    if (
      isRefreshedOnReturn &&
      isPageOpened.current &&
      isForeground &&
      prevAppState === 'background'
    ) {
      isPageOpened.current = false;
      unawaited('Refreshing the user', userStore.refreshUser());
    }
  }, [isRefreshedOnReturn, isForeground, prevAppState, userStore]);

  const migratePostureUser = async (): Promise<void> => {
    const {employerId, eligibilityId} = userStore.currentUser ?? {};
    const url = getPostureEnrollmentUrl(employerId ?? undefined, eligibilityId ?? undefined);
    try {
      await links.open(url);
      isPageOpened.current = true;
    } catch (error) {
      Logger.log(
        LogSeverity.ERROR,
        LogTag.POSTURE,
        QAEvents.ENROLMENT_FAILED,
        `Error opening URL, URL: ${url}, Error: ${getErrorMessage(error)}`,
      );
    }
  };

  return {migratePostureUser};
}
