import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {type AppLanguage, getLanguageFromCode} from '@/utils/languages';
import {AccountCard} from './AccountCard';
import {Info} from './Info';

interface LanguageInfoProps {
  language: AppLanguage;
  onEdit: () => void;
}

export function LanguageInfo({language, onEdit}: LanguageInfoProps) {
  const edit = () => {
    void Analytics.sendEvent(AnalyticEvents.edit_language_tapped, {
      screenName: AnalyticScreens.settingsMyAccount,
    });
    onEdit();
  };
  return (
    <AccountCard
      buttonTitle="edit"
      onPress={edit}
      testIdButtonTitle={automationIDs.myAccountLanguageInfoButtonTitle}
      testIdTitle={automationIDs.myAccountLanguageInfoTitle}
      title="language"
    >
      <Info
        icon={icons.GlobeIcon}
        testID={automationIDs.myAccountLanguageInfoLanguageValue}
        testIDIcon={automationIDs.myAccountLanguageInfoLanguageIcon}
        title={getLanguageFromCode(language)?.language ?? ''}
      />
    </AccountCard>
  );
}
