import {useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {RESET_PASSWORD_TOKEN_EXPIRED_ALERT} from '@/components/dialogs/alerts/presets';
import {PasswordTextField} from '@/components/fields/PasswordTextField';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {brandIcons} from '@/components/icons/brandIcons';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {useLoading} from '@/hooks/useLoading';
import {Logger} from '@/services/logger/Logger';
import {typography} from '@/theme/typography';
import {ChangePasswordForm} from '../forms/ChangePasswordForm';
import {startAgainAtLogin, useAuthParams} from '../shared/authNavigation';
import {FormPage} from '../shared/FormPage';
import {getOrvelloAuth} from '../shared/getOrvelloAuth';
import {isResetOver} from '../shared/isResetOver';
import {readRefusal} from '../shared/readRefusal';
import {SlidingPage} from '../shared/SlidingPage';
import {useFailureDialog} from '../shared/useFailureDialog';
import {useScreenAlert} from '../shared/useScreenAlert';
import {useSupportHeader} from '../shared/useSupportHeader';

/** Sets a new password. The user then signs in with it. */
export const ChangePassword = withStores(function ChangePassword({store}: StoreProps) {
  const {token = ''} = useAuthParams('ChangePassword') ?? {};
  const [form] = useState(() => new ChangePasswordForm());
  const [isChanged, setIsChanged] = useState(false);

  const {supportDialog, openSupport} = useSupportHeader({
    title: 'change_password_header',
    showLeftHeader: true,
    backTap: startAgainAtLogin,
  });
  const loading = useLoading();
  const {failureDialog, showFailure} = useFailureDialog();
  const {alert, showAlert} = useScreenAlert(AnalyticScreens.changePassword, openSupport);

  const changePassword = async () => {
    Keyboard.dismiss();
    form.newPassword.clearFocus();
    if (!form.validate()) {
      return;
    }
    loading.toggleDialog(true);
    try {
      const password = form.newPassword.value ?? '';
      await getOrvelloAuth(store).updatePassword({token, password});
      Logger.log(
        LogSeverity.INFO,
        LogTag.FORGOT_PASSWORD_B2C,
        QAEvents.FORGOT_PASSWORD_B2C_CHANGE_PASSWORD_SUCCESS,
      );
      setIsChanged(true);
    } catch (reason) {
      if (isResetOver(readRefusal(reason).status)) {
        showAlert(
          {...RESET_PASSWORD_TOKEN_EXPIRED_ALERT, onPositiveClick: startAgainAtLogin},
          AnalyticPopups.EXPIRED_TOKEN,
        );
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
        <Button
          btnTextStyle={typography.body_large.WhiteSemiBold}
          onPress={isChanged ? startAgainAtLogin : changePassword}
          testID={automationIDs.changeMyPasswordButton}
        >
          {isChanged ? 'next' : 'change_my_password'}
        </Button>
      }
    >
      <SlidingPage index={isChanged ? 1 : 0}>
        {isChanged ? (
          <View style={styles.success}>
            <SvgView svg={<brandIcons.PasswordChangedIcon />} />
            <Text
              accessibilityRole="header"
              style={styles.title}
              testID={automationIDs.passwordChangedSuccessfully}
            >
              password_changed_successfully
            </Text>
          </View>
        ) : (
          <>
            <Text
              accessibilityRole="header"
              style={styles.title}
              testID={automationIDs.changePasswordHeader}
            >
              change_password
            </Text>
            <PasswordTextField
              autoComplete="new-password"
              autoFocus
              field={form.newPassword}
              onSubmitEditing={changePassword}
              returnKeyType="done"
            />
          </>
        )}
      </SlidingPage>
      {alert}
      {loading.dialog}
      {supportDialog}
      {failureDialog}
    </FormPage>
  );
});

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, marginBottom: 32, textAlign: 'center'},
  success: {alignItems: 'center', gap: 32, paddingTop: 64},
});
