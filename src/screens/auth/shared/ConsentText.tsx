import {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {VELMO_BRAND} from '@/constants/urls';
import {WebViewTitles} from '@/constants/webViewConstants';
import {useTranslation} from '@/i18n/useTranslation';
import {useStore} from '@/stores/useStore';
import {typography} from '@/theme/typography';
import {useAuthNavigation} from './authNavigation';

const policies = {
  privacy_policy: {name: 'privacy', title: WebViewTitles.PrivacyPolicy},
  terms_of_use: {name: 'terms', title: WebViewTitles.Terms},
} as const;

/** What the user agrees to by going on, with links to the privacy policy and the terms. */
export function ConsentText({children}: {children: string}) {
  const {policiesStore} = useStore();
  const navigation = useAuthNavigation();
  const {t} = useTranslation();

  useEffect(() => {
    void policiesStore.loadPolicies(VELMO_BRAND, 'en_US');
  }, [policiesStore]);

  const open = (link?: string) => {
    if (link === 'privacy_policy' || link === 'terms_of_use') {
      const {name, title} = policies[link];
      policiesStore.showPolicyContent(navigation, name, t(title));
    }
  };

  return (
    <LinkText
      isNotTranslated
      onPress={open}
      optionStyles={styles.link}
      options={{privacy_policy: t('privacy_policy'), terms_of_use: t('terms_of_use')}}
      style={styles.text}
    >
      {children}
    </LinkText>
  );
}

const styles = StyleSheet.create({
  text: {...typography.body_small.DarkGreyRegular, lineHeight: 20, marginTop: 24},
  link: {...typography.body_small.DarkMedium, lineHeight: 20, textDecorationLine: 'underline'},
});
