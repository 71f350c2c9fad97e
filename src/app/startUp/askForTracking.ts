import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {IOS_APP_TRACKING_TRANSPARENCY_PERMISSION} from '@/constants/storageKeys';
import type {AppStateName} from '@/platform/appState';
import {phone} from '@/platform/phone';
import {trackingPermission} from '@/platform/trackingPermission';
import {Logger} from '@/services/logger/Logger';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';

const permission = 'IOS_APP_TRACKING_TRANSPARENCY';

const log = (data: object) =>
  Logger.log(LogSeverity.INFO, LogTag.PERMISSION, QAEvents.PERMISSION, data);

/**
 * Asks on iPhones whether the app may track its user, and logs each new answer. The system shows the question
 * once; later it tells what the user has chosen in its settings meanwhile.
 */
export async function handleAppStateChange(state: AppStateName): Promise<void> {
  if (phone.os !== 'ios' || state !== 'active') {
    return;
  }
  try {
    const status = await trackingPermission.request();
    const lastStatus = await AsyncStorage.get<string>(IOS_APP_TRACKING_TRANSPARENCY_PERMISSION);
    if (status !== lastStatus) {
      log({permission, status});
    }
    await AsyncStorage.set(IOS_APP_TRACKING_TRANSPARENCY_PERMISSION, status);
  } catch (error) {
    log({permission, error: getErrorMessage(error)});
  }
}
