import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {links} from '@/platform/links';
import {phone} from '@/platform/phone';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {useStore} from '@/stores/useStore';
import {showNoAppAlert} from './alerts/showNoAppAlert';
import {InfoDialog} from './InfoDialog';
import {useDialog} from './useDialog';

/** Leads to the web page where the user's employer lets them manage the subscription. */
export function useManageSubscriptionDialog() {
  const {isVisible, sheet, hide, toggle} = useDialog();
  const {t, language} = useTranslation();
  const {userStore} = useStore();

  const employerId = userStore.currentUser?.employerId;
  const config = employerId ? FirebaseRCService.getManageSubscription(employerId) : undefined;
  const content = config?.popup_content?.[language];
  // The Spanish catalogue leaves these texts empty, and a blank sheet explains nothing.
  const fallback = (key: TextKey) => t(key) || t(key, {lng: 'en'});

  const openPage = async (url: string) => {
    void hide();
    if (phone.os === 'android' || (await links.canOpen(url).catch(() => false))) {
      // Nothing to tell: the user sees that no page came up.
      await links.open(url).catch(() => {});
    } else {
      showNoAppAlert();
    }
  };

  const toggleDialog = () => toggle(!isVisible);

  const dialog = (
    <InfoDialog
      {...sheet}
      description={content?.description || fallback('manage_subscription_desc')}
      displayName="ManageSubscription"
      onClose={toggleDialog}
      onPrimaryCtaPress={() => config?.url && openPage(config.url)}
      primaryCtaText="continue"
      title={content?.title || fallback('manage_subscription')}
      withQueue={false}
    />
  );
  return {dialog, toggleDialog};
}
