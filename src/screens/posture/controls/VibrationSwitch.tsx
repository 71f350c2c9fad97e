/*
 * Draws the vibration control as one cell: the folder's Switch with an icon on its knob, and a
 * label under it. The state and the handler pass straight through to the Switch, except that a
 * disabled control is shown as off. The knob is 28 wide in a switch of 52, so it slides by 24.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT} from '@/theme/typography';
import {cellStyles} from './cellStyles';
import {Switch} from './Switch';

interface VibrationSwitchProps {
  toggleState: boolean;
  onToggle: () => void;
  /**
   * While true, the switch takes no presses and looks off even if toggleState is true, because
   * toggleState && !isDisabled is then false and offProps are used.
   */
  isDisabled?: boolean;
}

/** Whether the sensor vibrates when its wearer slouches. */
export function VibrationSwitch({toggleState, onToggle, isDisabled = false}: VibrationSwitchProps) {
  const {t} = useTranslation();
  return (
    <View style={cellStyles.cell}>
      <View style={cellStyles.icon}>
        <Switch
          commonProps={{
            toggleState: toggleState && !isDisabled,
            onToggle,
            disabled: isDisabled,
            testID: automationIDs.postureVibrationToggle,
            isShadowed: true,
            circleSize: 28,
            barHeight: 16,
            borderColor: colors.white,
            borderWidth: 2,
            barBgColor: colors.grey,
          }}
          containerStyle={styles.switch}
          label={t('vibration')}
          offProps={{content: icons.IconVibrationOff, bgColor: colors.slate_grey}}
          onProps={{content: icons.IconVibrationOn, bgColor: colors.activeIndicatorFg}}
        />
      </View>
      <Text
        maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
        style={[cellStyles.label, isDisabled && styles.disabled]}
        testID={automationIDs.vibrationControlText}
      >
        vibration
      </Text>
    </View>
  );
}

/**
 * The Switch fades only itself when disabled, so the label gets the same 0.4 here to match it.
 */
const styles = StyleSheet.create({switch: {width: 52}, disabled: {opacity: 0.4}});
