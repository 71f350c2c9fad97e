import {useState} from 'react';
import {useDialog} from '@/components/dialogs/useDialog';
import {getAvailableDeviceVibrationPatterns} from '@/device/vibrationPatterns';
import {Patterns} from './Patterns';
import type {useVibrationSettings} from './useVibrationSettings';

type VibrationSettings = ReturnType<typeof useVibrationSettings>;

/** The choice of a pattern. The sensor plays each one that is tapped, and keeps the confirmed one. */
export function useVibrationPatternsDialog({
  deviceName,
  pattern,
  demonstrate,
  changePattern,
}: VibrationSettings) {
  const {sheet, toggle, hide} = useDialog();
  const patterns = getAvailableDeviceVibrationPatterns(deviceName);
  const [tappedPattern, setTappedPattern] = useState(pattern.value);
  // Another model may have connected since, which doesn't know it.
  const selectedPattern = patterns.some(({value}) => value === tappedPattern)
    ? tappedPattern
    : pattern.value;

  const dialog = (
    <Patterns
      {...sheet}
      confirmVibrationPattern={() => {
        changePattern(selectedPattern);
        void hide();
      }}
      demonstrateVibrationPattern={({demo, value}) => {
        demonstrate(demo);
        setTappedPattern(value);
      }}
      onClose={() => toggle(false)}
      patterns={patterns}
      selectedPattern={selectedPattern}
    />
  );
  return {dialog, togglePatternModalVisible: toggle, activePatternTitle: pattern.title};
}
