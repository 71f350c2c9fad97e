import {StyleSheet, View} from 'react-native';
import {Counter} from '@/components/common/Counter';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {CALIBRATION_TIMER} from '@/device/calibrationConstants';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {RisingPanel} from './RisingPanel';

interface GetReadyProps {
  isVisible: boolean;
  /** Seconds left. */
  current: number;
  withSensor: boolean;
}

/** The counter stands beside the words on a low screen: a higher panel would hide who lies on the floor. */
const IS_COUNTER_BESIDE = SCREEN_HEIGHT < 700;
const MIN_HEIGHT = SCREEN_HEIGHT * (IS_COUNTER_BESIDE ? 0.25 : 0.35);

const SIZE_LIMIT = IS_COUNTER_BESIDE ? LABEL_SIZE_LIMIT : undefined;

/** Counts down to the exercise. */
export function GetReady({isVisible, current, withSensor}: GetReadyProps) {
  return (
    <RisingPanel
      background={
        <icons.DialogBackgroundShort
          height="100%"
          preserveAspectRatio="none"
          style={StyleSheet.absoluteFill}
          width="100%"
        />
      }
      isVisible={isVisible}
      minHeight={MIN_HEIGHT}
    >
      <View style={IS_COUNTER_BESIDE ? styles.row : styles.column}>
        <View style={IS_COUNTER_BESIDE && styles.words}>
          <Text
            accessibilityRole="header"
            maxFontSizeMultiplier={SIZE_LIMIT}
            style={styles.title}
            testID={withSensor ? automationIDs.stayInPosition : automationIDs.getIntoPosition}
          >
            {withSensor ? 'stay_in_position' : 'get_into_position'}
          </Text>
          {!withSensor && (
            <Text maxFontSizeMultiplier={SIZE_LIMIT} style={styles.subtitle}>
              starting_in
            </Text>
          )}
        </View>
        <Counter current={current} showCounter total={CALIBRATION_TIMER} />
      </View>
    </RisingPanel>
  );
}

const styles = StyleSheet.create({
  title: {...typography.title.WhiteSemiBold, textAlign: 'center'},
  subtitle: {...typography.body_large.WhiteMedium, marginTop: 8, textAlign: 'center'},
  column: {gap: 32},
  row: {flexDirection: 'row', alignItems: 'center', gap: 24},
  words: {flex: 1},
});
