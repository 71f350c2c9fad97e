import {t} from '@/i18n/i18n';
import {showSystemAlert} from '@/platform/systemAlert';

/** Tells that no app on the phone opens what the user has tapped. */
export const showNoAppAlert = (): void =>
  showSystemAlert(t('no_apps_action_title'), t('no_apps_action_body'));
