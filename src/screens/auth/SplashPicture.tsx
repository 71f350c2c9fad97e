import {StyleSheet, View} from 'react-native';
import {splashAnimation} from '@/assets/animations/splashAnimation';
import SplashBackground from '@/brands/orvello/assets/brandIcons/SplashBackground.svg';
import {picture} from '@/components/icons/picture';
import {SPLASH_ANIMATION_DURATION} from '@/constants/animationConstants';
import {BRAND_NAME, IS_ORVELLO} from '@/constants/appConstants';
import {Animation} from '@/platform/animation';
import {colors} from '@/theme/colors';

// Imported by itself, so that the first screen loads no other pictures of the brand.
const Background = picture(SplashBackground, colors.primary);

/**
 * The logo's animation, which plays once. It is the first thing that the app draws: whatever this file
 * imports, users wait for.
 */
export const SplashPicture = () => (
  <View accessibilityLabel={BRAND_NAME} accessible role="img" style={styles.screen}>
    {IS_ORVELLO && (
      <View style={StyleSheet.absoluteFill}>
        <Background height="100%" width="100%" />
      </View>
    )}
    <Animation
      autoPlay
      duration={SPLASH_ANIMATION_DURATION}
      resizeMode="center"
      source={splashAnimation}
      style={StyleSheet.absoluteFill}
    />
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
});
