import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import type {DrawingProps} from '@/components/icons/Drawing';
import {icons} from '@/components/icons/icons';
import {IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import type {SettingsStackParams} from '@/services/navigation/routes';
import type {UserRecord} from '@/stores/user/UserRecord';
import {typography} from '@/theme/typography';
import {formatInternationalNumber} from '@/utils/phoneNumbers';
import {getUserEmail} from '@/utils/userUtils';
import {AccountCard} from './AccountCard';
import {Info} from './Info';

const PalePhone = (props: DrawingProps) => <icons.IconPhoneCallSupport {...props} opacity={0.5} />;

/** Who is signed in. Only support can change it. */
export function AccountInfo({currentUser}: {currentUser: UserRecord | null | undefined}) {
  const {navigate} = useNavigation<NavigationProp<SettingsStackParams>>();
  const {firstName, lastName, phone} = currentUser ?? {};
  return (
    <AccountCard
      analytics={AnalyticEvents.edit_account_details_tapped}
      buttonTitle="edit"
      onPress={() => navigate('ContactUs')}
      testIdButtonTitle={automationIDs.myAccountInfoButtonTitle}
      testIdTitle={automationIDs.myAccountInfoTitle}
      title="logged_in"
    >
      <Text
        isNotTranslated
        isPII
        style={styles.name}
        testID={automationIDs.myAccountInfoFullNameTitle}
      >
        {[firstName, lastName].filter(Boolean).join(' ')}
      </Text>
      <Info
        icon={IS_ORVELLO ? icons.PhoneCallIconOrvello : PalePhone}
        testID={automationIDs.myAccountInfoPhoneTitle}
        testIDIcon={automationIDs.myAccountInfoPhoneIcon}
        title={phone ? formatInternationalNumber(phone) : ''}
      />
      <Info
        icon={IS_ORVELLO ? icons.IconEmailOrvello : icons.IconMail}
        testID={automationIDs.myAccountInfoEmailTitle}
        testIDIcon={automationIDs.myAccountInfoEmailIcon}
        title={getUserEmail(currentUser, '')}
      />
    </AccountCard>
  );
}

const styles = StyleSheet.create({
  name: {...typography.subtitle.DarkSemiBold, marginBottom: 4},
});
