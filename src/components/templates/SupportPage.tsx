import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {WebPage, type WebPageHandle} from '@/components/webPage/WebPage';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {useBackHandler} from '@/hooks/useBackHandler';
import {useTranslation} from '@/i18n/useTranslation';
import {navigationRef} from '@/services/navigation/navigationRef';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** Help pages of the web, with a button that opens the contacts of support. */
export function SupportPage({url}: {url: string}) {
  const {top, bottom} = useSafeAreaInsets();
  const {t} = useTranslation();
  const page = useRef<WebPageHandle>(null);
  // The key leads back among the help pages, and never away from them.
  useBackHandler(() => {
    page.current?.goBack();
    return page.current !== null;
  });
  return (
    <View
      style={[styles.screen, {paddingTop: top + 16, paddingBottom: bottom + TAB_BAR_HEIGHT + 8}]}
    >
      <View style={styles.bar}>
        <View style={styles.texts}>
          <Text style={typography.body_medium.DarkSemiBold}>contact_our_support</Text>
          <Text style={typography.body_small.DarkGreyRegular}>here_for_you</Text>
        </View>
        <Button
          btnTextStyle={typography.body_medium.WhiteSemiBold}
          leading={<icons.IconMessageContactUs />}
          onPress={() => navigationRef.navigate('SettingsStack', {screen: 'ContactUs'})}
          style={styles.button}
        >
          ContactUs
        </Button>
      </View>
      <WebPage hasSwipes ref={page} title={t('Support')} url={url} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 24,
    paddingBottom: 16,
  },
  // Beside a wide button, as with large letters, the texts take a row of their own.
  texts: {flexGrow: 1, flexShrink: 1, flexBasis: 150},
  button: {minWidth: 132},
});
