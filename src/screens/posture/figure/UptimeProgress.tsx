import {Animated, StyleSheet, TouchableOpacity} from 'react-native';
import {useFullTurns} from '@/components/atoms/useFullTurns';
import {
  CircleProgressIndicator,
  ProgressText,
  ProgressTextFontSize,
} from '@/components/common/progressIndicators';
import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {automationIDs} from '@/constants/automationIDs';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {secToMinutes} from '@/device/sensorHelpers';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT} from '@/theme/typography';
import {testId} from '@/utils/testId';
import {getRingColor} from './ringColor';
import type {ZuzStateData} from './useZuzState';
import {isActive} from './zuzState';

interface UptimeProgressProps {
  postureGoalData: PostureGoalTraining;
  zuzStateData: ZuzStateData;
  isSyncing: boolean;
  /** Explains what counts. */
  onPress: () => void;
}

/** Today's time upright in numbers. */
export function UptimeProgress({
  postureGoalData: {upTimeInSec, goalInMin},
  zuzStateData: {zuzState},
  isSyncing,
  onPress,
}: UptimeProgressProps) {
  const {t} = useTranslation();
  const minutes = secToMinutes(upTimeInSec);
  const isCounting = isActive(zuzState);
  const Icon = chooseIcon({isCounting, hasStarted: upTimeInSec > 0, isDone: minutes >= goalInMin});
  return (
    <TouchableOpacity
      accessibilityLabel={t('minutes_of_goal', {value: minutes, goal: goalInMin})}
      accessibilityRole="button"
      onPress={onPress}
      style={styles.row}
    >
      <CircleProgressIndicator
        currentValue={minutes}
        fillColor={getRingColor(zuzState)}
        targetValue={goalInMin}
      >
        <Animated.View {...testId(automationIDs.circleProgressIcon)}>
          {isSyncing ? <TurningSandClock /> : <Icon height={ICON_SIZE} width={ICON_SIZE} />}
        </Animated.View>
      </CircleProgressIndicator>
      <ProgressText
        active={isCounting}
        currentValue={minutes}
        fontSize={ProgressTextFontSize.BODY_MEDIUM}
        maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
        targetValue={goalInMin}
      />
    </TouchableOpacity>
  );
}

const ICON_SIZE = 16;

const UptimeInColor = () => (
  <icons.IconUptime fill={colors.primary} height={ICON_SIZE} width={ICON_SIZE} />
);

function chooseIcon({
  isCounting,
  hasStarted,
  isDone,
}: Record<'isCounting' | 'hasStarted' | 'isDone', boolean>) {
  if (isCounting) {
    return isDone ? icons.IconTrophy : UptimeInColor;
  }
  return hasStarted ? icons.IconPauseGrey : icons.IconUptimeGrey;
}

/** ms */
const TURN_DURATION = 1220;

function TurningSandClock() {
  const rotate = useFullTurns(TURN_DURATION);
  return (
    <Animated.View style={{transform: [{rotate}]}}>
      <SVG.IconSandClock height={ICON_SIZE} width={ICON_SIZE} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center', gap: 8}});
