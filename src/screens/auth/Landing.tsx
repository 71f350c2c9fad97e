import {ScrollView, StyleSheet, View} from 'react-native';
import {SafeAreaView} from 'react-native-safe-area-context';
import landingPicture from '@/brands/orvello/assets/landing.svg';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {TextButton} from '@/components/common/TextButton';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {brandIcons} from '@/components/icons/brandIcons';
import {picture} from '@/components/icons/picture';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {Button} from '@/components/molecules/Button';
import {BRAND_NAME} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {ORDER_HERE_URL} from '@/constants/urls';
import {WebViewTitles} from '@/constants/webViewConstants';
import {t} from '@/i18n/i18n';
import {navigateToVelmoWebView} from '@/services/navigation/navigationUtils';
import {colors} from '@/theme/colors';
import {smallLink} from '@/theme/smallLink';
import {typography} from '@/theme/typography';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';
import {useAuthNavigation} from './shared/authNavigation';

const Picture = picture(landingPicture, colors.primary);

/** The first page for signed-out users: create an account, or log in. */
export const Landing = withStores(function Landing({store}: StoreProps) {
  const navigation = useAuthNavigation();

  const openShop = () =>
    navigateToVelmoWebView(navigation, {url: ORDER_HERE_URL, title: t(WebViewTitles.OrderHere)});

  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.page}>
        <View accessibilityLabel={BRAND_NAME} accessible role="img" style={styles.logo}>
          <SvgView
            svg={<brandIcons.IconLogo height="100%" width="100%" />}
            style={styles.fill}
            testID={automationIDs.landingLogo}
          />
        </View>
        <View style={styles.picture}>
          <Picture height="100%" style={StyleSheet.absoluteFill} width="100%" />
        </View>
        <View style={styles.actions}>
          <Button
            onPress={() => navigation.navigate('Signup')}
            testID={automationIDs.createAccount}
          >
            create_account
          </Button>
          <Button
            btnStyle={styles.logIn}
            mode="secondary"
            onPress={() => navigation.navigate('LoginB2C')}
            testID={automationIDs.logIn}
          >
            log_in
          </Button>
          <View style={styles.shop}>
            <Text style={styles.shopQuestion} testID={automationIDs.dontHaveOrvello}>
              dont_have_orvello
            </Text>
            <TextButton
              accessible
              onPress={openShop}
              styleText={styles.shopLink}
              testID={automationIDs.orderHere}
            >
              order_here
            </TextButton>
          </View>
        </View>
      </ScrollView>
      <BlockingLoader text="application_update" visible={store.authStore.isMigrating} />
    </SafeAreaView>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  page: {flexGrow: 1},
  logo: {height: calcHeight(64), marginTop: calcHeight(48), marginHorizontal: calcWidth(48)},
  fill: {flex: 1},
  picture: {flex: 1, minHeight: calcHeight(160), marginVertical: calcHeight(24)},
  actions: {gap: 12, paddingHorizontal: 24, paddingBottom: 24},
  logIn: {backgroundColor: 'transparent'},
  shop: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignItems: 'center',
    columnGap: 6,
    marginTop: 8,
  },
  shopQuestion: {...typography.body_medium.DarkGreyMedium, textAlign: 'center'},
  shopLink: {...smallLink, paddingVertical: 8},
});
