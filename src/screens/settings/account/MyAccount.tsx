import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {SomethingWrongDialog} from '@/components/dialogs/SomethingWrongDialog';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {crashlytics} from '@/platform/crashlytics';
import {settings} from '@/platform/settings';
import {useLanguageSwitch} from '@/screens/common/useLanguageSwitch';
import {Analytics} from '@/services/analytics/Analytics';
import type {SettingsStackParams} from '@/services/navigation/routes';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getPlanName} from '@/utils/getLocalePlanName';
import {AccountCard} from './AccountCard';
import {AccountInfo} from './AccountInfo';
import {DeleteDialogContainer} from './DeleteDialogContainer';
import {useLogOutDialog} from './dialogs/useLogOutDialog';
import {LanguageInfo} from './LanguageInfo';
import {PersonalInfoCard} from './PersonalInfoCard';

/** Who is signed in, what the app knows of them, and the ways out. */
export const MyAccount = withStores(function MyAccount({store}: StoreProps) {
  const navigation = useNavigation<NavigationProp<SettingsStackParams>>();
  const bottom = useBottomInset();
  const [hasFailed, setHasFailed] = useState(false);
  const {userStore, carePlanStore, language, qaMode} = store;
  const {currentUser, hasKindraFeature} = userStore;
  const showFailure = () => setHasFailed(true);
  const logOut = useLogOutDialog(userStore.logoutUser, showFailure);
  const languages = useLanguageSwitch();

  const openPlan = () => {
    void Analytics.sendEvent(AnalyticEvents.see_details_tapped);
    navigation
      .getParent()
      ?.navigate('MyPlanStack', {screen: 'MyPlan', params: {fromScreen: 'MyAccount'}});
  };

  return (
    <ScrollView
      contentContainerStyle={{paddingBottom: bottom + TAB_BAR_HEIGHT}}
      style={styles.screen}
    >
      <AccountInfo currentUser={currentUser} />
      <Divider style={styles.divider} />
      {hasKindraFeature && (
        <>
          <AccountCard
            buttonTitle="details"
            onPress={openPlan}
            testIdButtonTitle={automationIDs.myAccountPlanButtonTitle}
            testIdTitle={automationIDs.myAccountPlanTitle}
            title="my_plan"
          >
            <Text style={styles.plan} testID={automationIDs.myAccountPlanSubTitle}>
              {getPlanName(carePlanStore.carePlan?.factors.jointArea)}
            </Text>
          </AccountCard>
          <Divider style={styles.divider} />
        </>
      )}
      <PersonalInfoCard
        currentUser={currentUser}
        onEdit={() => navigation.navigate('PersonalInfo')}
      />
      <Divider style={styles.divider} />
      {FirebaseRCService.getFeatureFlags().isLanguageSwitchEnabled === true && (
        <>
          <LanguageInfo language={language} onEdit={languages.open} />
          <Divider style={styles.divider} />
        </>
      )}
      <AccountCard buttonTitle="log_out" onPress={() => logOut.toggleDialog(true)} />
      {settings.ENV === 'development' && (
        <AccountCard buttonTitle="crash_test" onPress={crashlytics.crash} />
      )}
      <DeleteDialogContainer onError={showFailure} userStore={userStore} />
      {qaMode && (
        <AccountCard
          buttonTitle="reset_account"
          onPress={() => userStore.resetUser().catch(showFailure)}
          testIdButtonTitle={automationIDs.resetAccountButtonTitle}
        />
      )}
      {logOut.dialog}
      {languages.dialogs}
      <SomethingWrongDialog
        hideTryAgain
        onClosePressed={() => setHasFailed(false)}
        screenName={AnalyticScreens.settingsMyAccount}
        shouldDisplayError={hasFailed}
      />
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  divider: {marginTop: 12, marginBottom: 4, marginHorizontal: 24},
  plan: {...typography.body_medium.DarkGreyMedium, marginBottom: 4},
});
