import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {icons} from '@/components/icons/icons';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** Says why the pictures and sounds of the exercises don't arrive. */
export function NoInternetView({loadingState}: {loadingState: PlaylistState}) {
  const bottom = useBottomInset();
  if (loadingState !== PlaylistState.NO_INTERNET_ASSETS) {
    return null;
  }
  return (
    <LiveRegion
      accessibilityRole="alert"
      style={[styles.strip, {marginBottom: bottom + TAB_BAR_TOP}]}
    >
      <SvgView svg={<icons.IconNoInternetSimple height={36} width={36} />} />
      <Text style={styles.text}>no_internet</Text>
    </LiveRegion>
  );
}

/** The strip reaches under the rounded corners of the tab bar. */
const UNDERLAP = 32;
const TAB_BAR_TOP = TAB_BAR_HEIGHT + 8 - UNDERLAP;

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    minHeight: 68 + UNDERLAP,
    paddingTop: 8,
    paddingBottom: 8 + UNDERLAP,
    paddingHorizontal: 24,
    backgroundColor: colors.blue_corp,
  },
  text: {...typography.body_medium.WhiteSemiBold, flexShrink: 1},
});
