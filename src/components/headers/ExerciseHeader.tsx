import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {IconButton} from '@/components/common/IconButton';
import {Text} from '@/components/common/Text';
import {Sensor} from '@/components/sensorStatus';
import {automationIDs} from '@/constants/automationIDs';
import {useThrottledFn} from '@/hooks/useThrottledFn';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** ms; by then the screen has gone */
const BACK_PAUSE = 1500;

interface ExerciseHeaderProps {
  /** Shown as it is. */
  title?: string;
  backBtnDisabled?: boolean;
  isZNTSensorless?: boolean;
}

/** Stands over a workout: the way back to the playlist, and how the sensor is doing. */
export function ExerciseHeader({
  title,
  backBtnDisabled = false,
  isZNTSensorless,
}: ExerciseHeaderProps) {
  const {top} = useSafeAreaInsets();
  // Without the list each redraw of the workout, one a second, would start a new throttle.
  const goBack = useThrottledFn(
    () => goToHomeTab({togglePlaylistDialog: true}),
    BACK_PAUSE,
    {trailing: false},
    [],
  );

  return (
    <View style={[styles.row, {paddingTop: top + 12}]}>
      <IconButton disabled={backBtnDisabled} onPress={() => goBack()} style={styles.back} />
      <Text
        accessibilityRole="header"
        isNotTranslated
        numberOfLines={2}
        style={styles.title}
        testID={automationIDs.exerciseHeaderTitle}
      >
        {title}
      </Text>
      <Sensor isZNTSensorless={isZNTSensorless} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 24,
    paddingBottom: 12,
    backgroundColor: colors.white,
  },
  back: {borderRadius: 8, backgroundColor: colors.light_grey2},
  title: {...typography.body_medium.DarkSemiBold, flexShrink: 1, textAlign: 'center'},
});
