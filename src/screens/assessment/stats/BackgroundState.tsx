import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {icons} from '@/components/icons/icons';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';

/** What is known of the assessments. */
export enum State {
  LOADING,
  EMPTY,
  DATA,
}

/** Lies behind the list, and shows while there is none. */
export function BackgroundState({state}: {state: State}) {
  const loading = useControlName('loading');
  return (
    <View style={styles.background}>
      {state === State.LOADING && (
        <ActivityIndicator
          accessibilityLabel={loading}
          color={colors.green_shade1}
          size="large"
          style={styles.loader}
        />
      )}
      {state === State.EMPTY && (
        <>
          <SvgView svg={<icons.IconStatsNewBackground height={calcHeight(200)} />} />
          <Text accessibilityRole="header" style={styles.title}>
            no_assessment_available
          </Text>
          <Text style={styles.text}>working_on_it</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  background: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingTop: calcHeight(100),
    paddingHorizontal: 24,
    backgroundColor: colors.grey_shade1,
  },
  /** Below the card that the list shows meanwhile. */
  loader: {marginTop: calcHeight(80)},
  title: {...typography.title.DarkSemiBold, marginTop: 24, textAlign: 'center'},
  text: {...typography.body_large.DarkGreyRegular, marginTop: 8, textAlign: 'center'},
});
