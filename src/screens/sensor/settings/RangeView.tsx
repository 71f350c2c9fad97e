import {StyleSheet, View} from 'react-native';
import {ZuzRange} from '@/assets/animations';
import {AnimationFlow} from '@/components/media/animations';
import {automationIDs} from '@/constants/automationIDs';
import {TavoRange} from '@/device/sensorCodes';

/** How far into the animation each range stands. */
const PROGRESS: Record<number, number> = {1: 0.1, 2: 0.2, 3: 0.4, 4: 0.6, 5: 0.8, 6: 1};

/** Shows how far a person may lean within the range. */
export const RangeView = ({userRangeValue = TavoRange.DEFAULT}: {userRangeValue?: number}) => (
  <View style={styles.room}>
    <AnimationFlow
      allowBackward={false}
      duration={1}
      hasDefaultValue
      renderMode="SOFTWARE"
      source={ZuzRange}
      style={StyleSheet.absoluteFill}
      testID={automationIDs.zuzRangeAnimation}
      useDirectProgress
      value={PROGRESS[userRangeValue]}
    />
  </View>
);

const styles = StyleSheet.create({room: {flexGrow: 1, minHeight: 150}});
