import {useState} from 'react';
import {VibrationStrength} from '@/device/sensorCodes';
import {VIBRATION_INDEX} from '@/device/sensorSettings';
import {getVibrationPattern, type VibrationStrengthType} from '@/device/vibrationPatterns';
import {useTavo} from '@/hooks/useTavo';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {VibrationChanges} from './VibrationChanges';

/** How the sensor vibrates, for a component that observes the stores. */
export function useVibrationSettings() {
  const {userStore} = useStore();
  const {currentDevice} = useTavo();
  const [changes] = useState(() => new VibrationChanges(userStore));
  const bytes = userStore.currentUser?.postureSettings?.freestyleSettings;
  const deviceName = currentDevice?.info.name;

  const demonstrate = (code: number) => {
    if (currentDevice) {
      unawaited('Demonstrating the vibration', currentDevice.settings.demonstrateVibration(code));
    }
  };

  return {
    deviceName,
    strength: bytes?.[VIBRATION_INDEX.strength] ?? VibrationStrength.DEFAULT,
    /** The model's own default where it doesn't offer the user's. */
    pattern: getVibrationPattern(deviceName, bytes?.[VIBRATION_INDEX.pattern]),
    /** The sensor plays the pattern once. */
    demonstrate,
    changePattern: (value: number) => changes.change(currentDevice, 'pattern', value),
    handleStrengthChange: ({value}: VibrationStrengthType) => {
      const {vibPattern} = currentDevice?.settings.freeStyle ?? {};
      demonstrate(getVibrationPattern(deviceName, vibPattern).demo);
      changes.change(currentDevice, 'strength', value);
    },
  };
}
