import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {WebViewTitles} from '@/constants/webViewConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {useLater} from '@/hooks/useLater';
import {useTranslation} from '@/i18n/useTranslation';
import {network} from '@/platform/network';
import {showSystemAlert} from '@/platform/systemAlert';
import {Analytics} from '@/services/analytics/Analytics';
import type {PendingConsentDecision} from '@/services/api/requests/consent';
import {submitConsentDecision} from '@/services/api/requests/consent';
import type {Navigator} from '@/services/navigation/navigationUtils';
import type {PoliciesStore} from '@/stores/policies/PoliciesStore';
import {colors} from '@/theme/colors';
import {smallLink} from '@/theme/smallLink';
import {typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';

/** ms; by then the page has slid back in */
const REOPEN_DELAY = 100;
/** How many times as large as usual the title's letters can be before its longest word is wider than the sheet. */
const TITLE_SIZE_LIMIT = calcWidth(2);

export type ConsentDialogNavigation = Navigator &
  Pick<NavigationProp<ParamListBase>, 'addListener'>;

interface ConsentDialogProps {
  isVisible: boolean;
  onClose: () => void;
  /** The dialog hides while the user reads a policy. */
  onReopenDialog: () => void;
  /** Every policy was accepted. */
  onSuccess: () => void;
  pendingConsent: PendingConsentDecision[];
  locale: string;
  navigation: ConsentDialogNavigation;
  policiesStore: PoliciesStore;
}

export function ConsentDialog({
  isVisible,
  onClose,
  onReopenDialog,
  onSuccess,
  pendingConsent,
  locale,
  navigation,
  policiesStore,
}: ConsentDialogProps) {
  const {t} = useTranslation();
  const privacyPolicy = t('privacy_policy');
  const termsOfUse = t('terms_of_use');
  const [isAgreed, setIsAgreed] = useState(false);
  const [isSubmitting, setIsSubmitting] = useState(false);
  const hasPictureRoom = useHasPictureRoom();
  const later = useLater();
  const stopWaiting = useRef<() => void>(undefined);
  useEffect(() => () => stopWaiting.current?.(), []);

  const read = (policy?: string) => {
    if (!policy) {
      return;
    }
    onClose();
    stopWaiting.current?.();
    stopWaiting.current = navigation.addListener('focus', () => {
      stopWaiting.current?.();
      later(REOPEN_DELAY, onReopenDialog);
    });
    const title = policy === 'privacy' ? WebViewTitles.PrivacyPolicy : WebViewTitles.Terms;
    policiesStore.showPolicyContent(navigation, policy, t(title));
  };

  const submit = async () => {
    setIsSubmitting(true);
    try {
      if (await isOffline()) {
        showSystemAlert(
          t('no_internet_connection'),
          'Please check your internet connection and try again.',
        );
        return;
      }
      await Promise.all(
        pendingConsent.map(({policyId, policy_id, flowId, flow}) =>
          submitConsentDecision({policy_id: policyId ?? policy_id ?? flowId, flow}, {locale}),
        ),
      );
      void Analytics.sendEvent(AnalyticEvents.button_tapped, {
        screenName: AnalyticScreens.Home,
        buttonType: 'consent_continue',
        policiesCount: pendingConsent.length,
      });
      onSuccess();
      onClose();
    } catch {
      // The dialog stays, and the button sends everything again.
    } finally {
      setIsSubmitting(false);
    }
  };

  return (
    <Modal
      displayName="ConsentDialog"
      isVisible={isVisible}
      // Who only reads a policy comes back to what they ticked.
      onModalHide={() => pendingConsent.length === 0 && setIsAgreed(false)}
    >
      <Dialog
        containerStyle={styles.dialog}
        foot={
          <>
            <TouchableOpacity
              accessibilityRole="checkbox"
              activeOpacity={1}
              aria-checked={isAgreed}
              onPress={() => setIsAgreed(!isAgreed)}
              style={styles.agreement}
            >
              <View style={[styles.box, isAgreed && styles.tickedBox]}>
                {isAgreed && <icons.IconCheckWhite />}
              </View>
              <Text style={styles.agreementText}>terms_of_use_privacy_policy_update_agreement</Text>
            </TouchableOpacity>
            <Button
              disabled={!isAgreed || isSubmitting || pendingConsent.length === 0}
              isNotTranslated
              loading={{status: isSubmitting, title: 'submitting'}}
              onPress={submit}
              triggerAnalytics={false}
            >
              Continue
            </Button>
          </>
        }
        hideClose
      >
        {hasPictureRoom && <SvgView svg={<icons.IconPolicyInfo />} />}
        <Text
          accessibilityRole="header"
          maxFontSizeMultiplier={TITLE_SIZE_LIMIT}
          style={styles.title}
        >
          terms_of_use_privacy_policy_update
        </Text>
        <LinkText
          isNotTranslated
          onPress={read}
          optionStyles={smallLink}
          options={{privacy: privacyPolicy, terms: termsOfUse}}
          style={styles.message}
          triggerAnalytics={false}
        >
          {`${t('terms_of_use_privacy_policy_update_message_part1')}${privacyPolicy} ${t('terms_of_use_privacy_policy_update_message_part2')} ${termsOfUse}${t('terms_of_use_privacy_policy_update_message_part3')}`}
        </LinkText>
      </Dialog>
    </Modal>
  );
}

/** An unknown state counts as online: the requests will fail if it isn't. */
async function isOffline(): Promise<boolean> {
  try {
    const {isConnected, isInternetReachable} = await network.refresh();
    return !isConnected || isInternetReachable === false;
  } catch {
    return false;
  }
}

const styles = StyleSheet.create({
  dialog: {paddingTop: 32, paddingHorizontal: 24, paddingBottom: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
  message: {
    ...typography.body_medium.DarkGreyMedium,
    lineHeight: 22,
    marginTop: 12,
    textAlign: 'center',
  },
  agreement: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 8,
  },
  box: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 6,
    borderColor: colors.slate_grey,
  },
  tickedBox: {borderColor: colors.primary, backgroundColor: colors.primary},
  agreementText: {...typography.body_small.DarkMedium, flex: 1},
});
