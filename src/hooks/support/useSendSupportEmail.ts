import {openOrTell} from '@/components/dialogs/alerts/openOrTell';
import {useTranslation} from '@/i18n/useTranslation';
import {useStore} from '@/stores/useStore';
import {createSupportEmail} from './createSupportEmail';

/** Opens the user's mail app with a message to support that says what they will ask. */
export function useSendSupportEmail() {
  const {userStore} = useStore();
  const {t} = useTranslation();

  const sendEmail = async (address: string) => {
    const {currentUser, pairedDevices} = userStore;
    const {subject, body} = await createSupportEmail(currentUser, pairedDevices, t);
    const to = encodeURIComponent(address).replaceAll('%40', '@');
    return openOrTell(
      `mailto:${to}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`,
    );
  };
  return {sendEmail};
}
