import {StyleSheet, View} from 'react-native';
import {percentHeight} from '@/utils/sizeUtils';
import {AutomationOutput} from './AutomationOutput';

interface AutomationOutputControllerProps {
  settings: {
    expectedNorm: number;
    /** The lower and the upper bound. */
    expectedROE: readonly [number, number];
  };
  /** How far the figure moves, 0 to 1; false without a sensor. */
  live: number | false;
}

/** Tells test automation, and nobody else, what the exercise figure works with. */
export const AutomationOutputController = ({
  settings: {
    expectedNorm,
    expectedROE: [minimum, maximum],
  },
  live,
}: AutomationOutputControllerProps) => (
  <View style={styles.row}>
    <AutomationOutput automationIdPrefix="shadow" value={expectedNorm} />
    <AutomationOutput automationIdPrefix="live" value={live} />
    <AutomationOutput automationIdPrefix="minimum" value={minimum} />
    <AutomationOutput automationIdPrefix="maximum" value={maximum} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: 10,
    flexDirection: 'row',
    width: '100%',
    height: percentHeight(0.1),
  },
});
