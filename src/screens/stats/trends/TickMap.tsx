import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {CHART_TICK_POSITIONS, CHART_TICK_VALUES_POSITIONS} from './chartTicks';

/** The scale of an improvement chart. */
export const TickMap = () => (
  <View pointerEvents="none" style={StyleSheet.absoluteFill}>
    {CHART_TICK_VALUES_POSITIONS.map(({title, ...position}) => (
      <Text isNotTranslated key={title} maxFontSizeMultiplier={1} style={[styles.value, position]}>
        {title}
      </Text>
    ))}
    {CHART_TICK_POSITIONS.map(({horizontal = false, ...position}) => (
      <View
        key={`${position.left} ${position.top}`}
        style={[styles.mark, horizontal ? styles.timeMark : styles.valueMark, position]}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  value: {...typography.extra_small.GreyMedium, position: 'absolute'},
  mark: {position: 'absolute', backgroundColor: colors.slate_grey},
  valueMark: {width: 3, height: 1},
  timeMark: {width: 1, height: 3},
});
