import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {type AppLanguage, getLanguageFromCode} from '@/utils/languages';
import {AccountCard} from './AccountCard';
import {Info} from './Info';

interface LanguageInfoProps {
  language: AppLanguage;
  onEdit: () => void;
}

export function LanguageInfo({language, onEdit}: LanguageInfoProps) {
  return (
    <AccountCard
      analytics={AnalyticEvents.edit_language_tapped}
      buttonTitle="edit"
      onPress={onEdit}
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
