import {ScrollView, StyleSheet} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {openOrTell} from '@/components/dialogs/alerts/openOrTell';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {IS_KINDRA} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {useSendSupportEmail} from '@/hooks/support/useSendSupportEmail';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {colors} from '@/theme/colors';
import {extractPhoneNumber} from '@/utils/phoneNumbers';
import {ContactUsCard} from './ContactUsCard';
import {getSupportAddress} from './getSupportAddress';

const report = (event: string, status: string) =>
  void Analytics.sendEvent(event, {screenName: AnalyticScreens.settingsContactUs, status});

/** The ways to reach us that the user's program has. */
export const ContactUs = withStores(function ContactUs({store}: StoreProps) {
  const bottom = useBottomInset();
  const {t} = useTranslation();
  const {sendEmail} = useSendSupportEmail();
  const {hasKindraFeature, isZNTSensorless} = store.userStore;
  const address = getSupportAddress(
    FirebaseRCService.getContactDetails(store.language),
    isZNTSensorless,
  );

  /** A row that shows a number and calls it. */
  const createCall = (number: TextKey, event: string) => ({
    title: number,
    onPress: async () => report(event, await openOrTell(`tel:${extractPhoneNumber(t(number))}`)),
  });
  const supportNumbers: TextKey[] = isZNTSensorless
    ? ['znt_support_phone', 'znt_support_phone_greece']
    : ['support_phone'];

  return (
    <ScrollView contentContainerStyle={{paddingBottom: bottom + 24}} style={styles.screen}>
      {hasKindraFeature && (
        <ContactUsCard
          actionRows={[
            {
              ...createCall('schedule_now', AnalyticEvents.contact_health_coach_tapped),
              testIdActionTitle: automationIDs.contactUsScheduleActionTitle,
              testIdArrowIcon: automationIDs.contactUsScheduleArrowIcon,
            },
          ]}
          description="velmo_coaches_description"
          icon={icons.IconCalendar}
          testIdDescription={automationIDs.contactUsScheduleDescription}
          testIdIcon={automationIDs.contactUsScheduleIcon}
          testIdTitle={automationIDs.contactUsScheduleTitle}
          title="schedule_call"
        />
      )}
      <Divider style={styles.divider} />
      <ContactUsCard
        actionRows={
          address
            ? [
                {
                  title: address.display,
                  onPress: async () =>
                    report(AnalyticEvents.email_us_tapped, await sendEmail(address.email)),
                  testIdActionTitle: automationIDs.contactUsEmailActionTitle,
                  testIdArrowIcon: automationIDs.contactUsEmailArrowIcon,
                },
              ]
            : []
        }
        description="email_questions_description"
        icon={SVG.IconMailHighlighted}
        testIdDescription={automationIDs.contactUsEmailDescription}
        testIdIcon={automationIDs.contactUsEmailIcon}
        testIdTitle={automationIDs.contactUsEmailTitle}
        title="email_us"
      />
      {IS_KINDRA && (
        <>
          <Divider style={styles.divider} />
          <ContactUsCard
            actionRows={supportNumbers.map(number => ({
              ...createCall(number, AnalyticEvents.contact_support_tapped),
              testIdActionTitle: automationIDs.contactUsPhoneActionTitle,
              testIdArrowIcon: automationIDs.contactUsPhoneArrowIcon,
            }))}
            description={isZNTSensorless ? 'ztn_schedule_description' : 'schedule_description'}
            icon={icons.IconPhoneCallSupport}
            testIdDescription={automationIDs.contactUsPhoneDescription}
            testIdIcon={automationIDs.contactUsPhoneIcon}
            testIdTitle={automationIDs.contactUsPhoneTitle}
            title="contact_customer_support"
          />
        </>
      )}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  divider: {marginHorizontal: 24},
});
