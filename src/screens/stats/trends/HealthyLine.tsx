import {StyleSheet, View} from 'react-native';
import {BOX_WIDTH, getPlotTop} from './chartArea';
import {Dashes} from './Dashes';

/** Marks where the user began. */
export const HealthyLine = ({percentage}: {percentage: number}) => (
  <View style={[styles.line, {top: getPlotTop(percentage)}]}>
    <Dashes width={BOX_WIDTH} />
  </View>
);

const styles = StyleSheet.create({
  line: {position: 'absolute', left: 0},
});
