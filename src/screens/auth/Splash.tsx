import {StyleSheet, View} from 'react-native';
import orvelloLogo from '@/brands/orvello/assets/splash.svg';
import kindraLogo from '@/brands/razareruvad/assets/splash.svg';
import {picture} from '@/components/icons/picture';
import {BRAND_NAME, IS_KINDRA, SCREEN_WIDTH} from '@/constants/appConstants';
import {colors} from '@/theme/colors';

const Logo = picture(IS_KINDRA ? kindraLogo : orvelloLogo);
const LOGO_SIZE = SCREEN_WIDTH / 2;

/** The brand's logo, for as long as the app starts. */
export const Splash = () => (
  <View accessibilityLabel={BRAND_NAME} role="img" style={styles.screen}>
    <Logo height={LOGO_SIZE} width={LOGO_SIZE} />
  </View>
);

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
});
