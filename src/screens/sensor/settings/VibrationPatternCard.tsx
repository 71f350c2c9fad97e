import type {StyleProp, TextStyle} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {SensorSettingsCard} from './SensorSettingsCard';

interface VibrationPatternCardProps {
  activePatternTitle: TextKey;
  disabled: boolean;
  onPress: () => void;
  titleStyle?: StyleProp<TextStyle>;
}

export const VibrationPatternCard = ({activePatternTitle, ...card}: VibrationPatternCardProps) => (
  <SensorSettingsCard
    {...card}
    actionTitle={activePatternTitle}
    testIdActionTitle={automationIDs.sensorSettingsStrengthTitle}
    testIdArrowIcon={automationIDs.sensorSettingsVibrationArrowIcon}
    testIdTitle={automationIDs.sensorSettingsVibrationTitle}
    title="vibration_pattern"
  />
);
