import {useLanguageConfirmationDialog} from '@/components/dialogs/useLanguageConfirmationDialog';
import {useLanguageDialog} from '@/components/dialogs/useLanguageDialog';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {useStore} from '@/stores/useStore';
import {getLanguageFromCode, type LanguageOption} from '@/utils/languages';

/** The list of languages, and the question before a chosen one takes effect. */
export function useLanguageSwitch() {
  const {language, setLanguage} = useStore();

  const confirmation = useLanguageConfirmationDialog({
    onClose: chosen => {
      if (chosen) {
        void Analytics.sendEvent('language_changed_tapped', {
          screenName: AnalyticScreens.settingsMyAccount,
          language: chosen.code,
        });
        void setLanguage(chosen.code);
      }
    },
  });

  const askAgain = (chosen: LanguageOption) => {
    if (chosen.code !== language) {
      confirmation.setData({
        sourceLanguage: getLanguageFromCode(language) ?? null,
        destinationLanguage: chosen,
      });
      confirmation.toggleDialog(true);
    }
  };
  const list = useLanguageDialog(language, askAgain);

  return {
    open: () => list.toggleModal(true),
    dialogs: (
      <>
        {list.list}
        {confirmation.dialog}
      </>
    ),
  };
}
