import {observer} from 'mobx-react-lite';
import {useEffect, useLayoutEffect, useState, useSyncExternalStore} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {VibrationTimer} from '@/assets/animations/zuzAnimations';
import {Text} from '@/components/common/Text';
import {AnimationSingle} from '@/components/media/animations';
import {automationIDs} from '@/constants/automationIDs';
import type {TavoDevice} from '@/device/TavoDevice';
import {useTranslation} from '@/i18n/useTranslation';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {testId} from '@/utils/testId';
import {DelayClock} from '../dialogs/DelayClock';
import {DelayMode, getValue} from '../dialogs/DelayMode';
import {cellStyles} from './cellStyles';
import {DelayCountdown} from './DelayCountdown';

interface DelayClockControllerProps {
  tavoDevice: TavoDevice | undefined;
  isDisabled: boolean;
  /** Lets the user choose another delay. */
  onDelayPress: () => void;
}

/** How long a slouch may last before the sensor vibrates; during one, how long it still may. */
export const DelayClockController = observer(function DelayClockController({
  tavoDevice,
  isDisabled,
  onDelayPress,
}: DelayClockControllerProps) {
  const {t} = useTranslation();
  const {mode, seconds, vibrations} = useDelayCountdown(tavoDevice, isDisabled);
  const isVibrating = mode === DelayMode.VIBRATING;
  const [size, style] = getValue('textStyle', mode);
  return (
    <TouchableOpacity
      accessibilityLabel={t('delay')}
      accessibilityRole="button"
      aria-disabled={isDisabled}
      accessibilityValue={{text: `${seconds} sec`}}
      disabled={isDisabled}
      onPress={onDelayPress}
      style={[cellStyles.cell, isDisabled && styles.disabled]}
      {...testId(automationIDs.delayClock)}
    >
      <View style={cellStyles.icon}>
        <DelayClock content={seconds} isHidden={isVibrating} mode={mode} />
        {isVibrating && (
          <AnimationSingle key={vibrations} source={VibrationTimer} style={styles.vibration} />
        )}
      </View>
      <Text
        maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
        style={[cellStyles.label, typography[size][style]]}
        testID={automationIDs.delayControlText}
      >
        delay
      </Text>
    </TouchableOpacity>
  );
});

function useDelayCountdown(tavoDevice: TavoDevice | undefined, isDisabled: boolean) {
  const delay = tavoDevice?.settings.freeStyle?.delay;
  const postureStatus = tavoDevice?.session.postureStatus;
  const vibrationStatus = tavoDevice?.session.vibrationStatus;
  const [countdown] = useState(() => new DelayCountdown());
  useLayoutEffect(
    () => countdown.follow({delay, postureStatus, vibrationStatus, isDisabled}),
    [countdown, delay, postureStatus, vibrationStatus, isDisabled],
  );
  useEffect(() => () => countdown.stop(), [countdown]);
  return useSyncExternalStore(
    countdown.subscribe,
    () => countdown.face,
    () => countdown.face,
  );
}

const styles = StyleSheet.create({
  disabled: {opacity: 0.3},
  vibration: {position: 'absolute', width: 48, height: 48},
});
