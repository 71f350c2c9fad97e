import {StyleSheet} from 'react-native';
import {LottieLoader} from '@/assets/animations/pairing';
import {SvgView} from '@/components/atoms/SvgView';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {AnimationSingle} from '@/components/media/animations';
import {IS_KINDRA, IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface SearchingSensorLoaderProps {
  /** "connected" changes the look. */
  text: TextKey;
}

/** A pill that says how the search for the sensor goes. */
export function SearchingSensorLoader({text}: SearchingSensorLoaderProps) {
  const isConnected = text === 'connected';
  return (
    <LiveRegion
      style={[styles.pill, IS_KINDRA && (isConnected ? styles.connected : styles.searching)]}
    >
      <Text style={styles.text} testID={automationIDs.searchingSensorLoaderText}>
        {text}
      </Text>
      {isConnected ? (
        <SvgView
          svg={<icons.TavoConnected fill={IS_KINDRA ? colors.activeIndicatorFg : colors.primary} />}
          testID={automationIDs.searchingSensorLoaderImg}
        />
      ) : (
        <AnimationSingle
          colorFilters={IS_ORVELLO ? brandedSpinner : undefined}
          isLoop
          source={LottieLoader}
          style={styles.spinner}
          testID={automationIDs.searchingSensorLoaderImg}
        />
      )}
    </LiveRegion>
  );
}

const brandedSpinner = [{keypath: 'spinner Outlines', color: colors.primary}];

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingLeft: 20,
    paddingRight: 12,
    borderRadius: 24,
    backgroundColor: 'rgba(7, 203, 121, 0.1)',
  },
  searching: {backgroundColor: colors.light_grey2},
  connected: {backgroundColor: colors.activeIndicatorBg},
  text: {...typography.body_medium.DarkMedium, flexShrink: 1},
  spinner: {width: 24, height: 24},
});
