import {StyleSheet, View} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {
  INCORRECT_LOGIN_ALERT,
  NEW_VERIFICATION_CODE_ALERT,
} from '@/components/dialogs/alerts/presets';
import {showNoAppAlert} from '@/components/dialogs/alerts/showNoAppAlert';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {brandIcons} from '@/components/icons/brandIcons';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {ErrorCodes} from '@/constants/apiConstants';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {useBackHandler} from '@/hooks/useBackHandler';
import {useLoading} from '@/hooks/useLoading';
import {useTranslation} from '@/i18n/useTranslation';
import {mailApp} from '@/platform/mailApp';
import {Logger} from '@/services/logger/Logger';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {useAuthNavigation, useAuthParams} from '../shared/authNavigation';
import {FormPage} from '../shared/FormPage';
import {getOrvelloAuth} from '../shared/getOrvelloAuth';
import {readRefusal} from '../shared/readRefusal';
import {useFailureDialog} from '../shared/useFailureDialog';
import {useScreenAlert} from '../shared/useScreenAlert';
import {useSupportHeader} from '../shared/useSupportHeader';

/** Says that the code for a new password was sent by e-mail. */
export const ForgotPassword = withStores(function ForgotPassword({store}: StoreProps) {
  const navigation = useAuthNavigation();
  const {t} = useTranslation();
  // A new e-mail invalidates the token before it. The page for the code updates it here as well.
  const {email = '', token = ''} = useAuthParams('ForgotPassword') ?? {};

  const {supportDialog, openSupport} = useSupportHeader({title: 'forgot_password_header'});
  const loading = useLoading();
  const {failureDialog, showFailure} = useFailureDialog();
  const {alert, showAlert} = useScreenAlert(AnalyticScreens.forgotPassword, openSupport);

  const goBack = () => {
    log(QAEvents.FORGOT_PASSWORD_B2C_RETYPE_EMAIL);
    if (navigation.canGoBack()) {
      navigation.goBack();
    }
    return true;
  };
  useBackHandler(goBack);

  const openInbox = () => {
    mailApp.openInbox().catch(showNoAppAlert);
  };

  const enterCode = () =>
    navigation.navigate('VerificationCode', {email, token, isForgotPassword: true});

  const resend = async () => {
    log(QAEvents.FORGOT_PASSWORD_B2C_RESEND_VERIFICATION_CODE);
    loading.toggleDialog(true);
    try {
      const {data} = await getOrvelloAuth(store).forgotPassword({token});
      navigation.setParams({token: data.token ?? token});
      showAlert(
        {...NEW_VERIFICATION_CODE_ALERT, subtitle: 'retype_code_email'},
        AnalyticPopups.NEW_VER_CODE,
      );
    } catch (reason) {
      if (readRefusal(reason).status === ErrorCodes.NOT_FOUND) {
        showAlert(INCORRECT_LOGIN_ALERT, AnalyticPopups.NOT_FOUND);
      } else {
        showFailure();
      }
    } finally {
      loading.toggleDialog(false);
    }
  };

  return (
    <FormPage
      footer={
        <View style={styles.footer}>
          <Button onPress={openInbox}>take_me_to_inbox</Button>
          <Button mode="text" onPress={enterCode}>
            enter_verification_code
          </Button>
          <Button mode="text" onPress={goBack}>
            back_to_login
          </Button>
        </View>
      }
    >
      <View style={styles.page}>
        <Text accessibilityRole="header" style={styles.title}>
          check_your_email
        </Text>
        <SvgView svg={<brandIcons.ForgotPasswordBackground height={calcHeight(184)} />} />
        <LinkText
          isPII
          optionStyles={typography.body_medium.DarkGreySemiBold}
          options={{email}}
          style={styles.text}
        >
          emailed_instructions
        </LinkText>
        <LinkText
          onPress={part => part && resend()}
          optionStyles={styles.link}
          options={{resend: t('resend_it')}}
          style={styles.smallText}
        >
          didnt_get_email
        </LinkText>
      </View>
      {alert}
      {loading.dialog}
      {supportDialog}
      {failureDialog}
    </FormPage>
  );
});

const log = (event: QAEvent) => Logger.log(LogSeverity.INFO, LogTag.FORGOT_PASSWORD_B2C, event);

const styles = StyleSheet.create({
  page: {alignItems: 'center', gap: 24},
  title: {...typography.title.DarkSemiBold, textAlign: 'center'},
  text: {...typography.body_medium.DarkMedium, textAlign: 'center'},
  smallText: {...typography.body_small.DarkGreyMedium, lineHeight: 20, textAlign: 'center'},
  link: {...typography.body_small.DarkSemiBold, lineHeight: 20, textDecorationLine: 'underline'},
  footer: {gap: 4},
});
