import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {exists} from '@/i18n/i18n';
import type {UserRecord} from '@/stores/user/UserRecord';
import {readBirthday} from '@/utils/birthday';
import {parseDate} from '@/utils/dateUtils';
import {heightConverter, weightConverter} from '@/utils/userUtils';
import {AccountCard} from './AccountCard';
import {Info} from './Info';

interface PersonalInfoCardProps {
  currentUser: UserRecord | null | undefined;
  onEdit: () => void;
}

export function PersonalInfoCard({currentUser, onEdit}: PersonalInfoCardProps) {
  const {gender, dtBd, weight, unitWeight, height, unitHeight} = currentUser ?? {};
  const birthday = readBirthday(dtBd);
  return (
    <AccountCard
      analytics={AnalyticEvents.edit_personal_info_tapped}
      buttonTitle="edit"
      onPress={onEdit}
      testIdButtonTitle={automationIDs.myAccountPersonalInfoButtonTitle}
      testIdTitle={automationIDs.myAccountPersonalInfoTitle}
      title="personal_info"
    >
      <Info
        isNotTranslated={!gender || !exists(gender)}
        testID={automationIDs.myAccountPersonalInfoGenderTitle}
        title="gender"
        titleValue={gender ?? ''}
      />
      <Info
        testID={automationIDs.myAccountPersonalInfoBirthdayTitle}
        title="whats_your_birthday"
        titleValue={birthday && parseDate(birthday, 'dd.MM.yyyy')}
      />
      <Info
        testID={automationIDs.myAccountPersonalInfoWeightTitle}
        title="weight"
        titleValue={weightConverter(weight, unitWeight).valueWithUnit}
      />
      <Info
        testID={automationIDs.myAccountPersonalInfoHeightTitle}
        title="height"
        titleValue={heightConverter(height, unitHeight).valueWithUnit}
      />
    </AccountCard>
  );
}
