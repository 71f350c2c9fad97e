import {StyleSheet, TouchableOpacity} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {ZuzState} from '../figure/zuzState';
import {CELL_ICON_HEIGHT, cellStyles} from './cellStyles';

interface CalibrationControlProps {
  zuzState: ZuzState | undefined;
  onPress: () => void;
}

type States = readonly (ZuzState | undefined)[];

const CALIBRATION_ALLOWED: States = [
  ZuzState.CALIBRATE_SENSOR,
  ZuzState.CALIBRATION_FAIL,
  ZuzState.CALIBRATED,
  ZuzState.GOAL_ACHIEVED,
];
const CALIBRATION_BLOCKED: States = [ZuzState.SEARCHING_SENSOR, ZuzState.CHARGING];

/** Tells whether the sensor knows what upright means, and lets the user show it. */
export function CalibrationControl({zuzState, onPress}: CalibrationControlProps) {
  const disabled = CALIBRATION_BLOCKED.includes(zuzState);
  const {label, Icon, isGrey} = getLook(zuzState);
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={() => {
        if (CALIBRATION_ALLOWED.includes(zuzState)) {
          onPress();
        }
      }}
      style={[cellStyles.cell, disabled && styles.disabled]}
    >
      <SvgView
        style={cellStyles.icon}
        svg={<Icon height={CELL_ICON_HEIGHT} width={CELL_ICON_HEIGHT} />}
        testID={automationIDs.calibrationControlSvg}
      />
      <Text
        maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
        style={[cellStyles.label, !isGrey && typography.body_small.DarkSemiBold]}
        testID={automationIDs.calibrationControlText}
      >
        {label}
      </Text>
    </TouchableOpacity>
  );
}

function getLook(zuzState: ZuzState | undefined) {
  switch (zuzState) {
    case ZuzState.SEARCHING_SENSOR:
    case ZuzState.CHARGING:
      return {label: 'calibrate', Icon: icons.IconCalibrationDisabled, isGrey: true} as const;
    case ZuzState.CALIBRATED:
    case ZuzState.CALIBRATION_SUCCESS:
    case ZuzState.GOAL_ACHIEVED:
      return {label: 'calibrated', Icon: icons.IconCalibrated, isGrey: true} as const;
    default:
      return {label: 'calibrate', Icon: icons.IconCalibrate, isGrey: false} as const;
  }
}

const styles = StyleSheet.create({disabled: {opacity: 0.4}});
