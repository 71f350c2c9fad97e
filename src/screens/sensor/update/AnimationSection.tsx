import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {
  FirmwareAnimation,
  FirmwareFailedAnimation,
  FirmwareProgressAnimation,
} from '@/assets/animations';
import {AnimationFlow, AnimationSequenceLoop} from '@/components/media/animations';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {DFUState} from '@/stores/peripheral/DfuManager';

const MARKERS: Record<DFUState, string> = {
  [DFUState.NotStarted]: 'regular',
  [DFUState.Started]: 'update_needed',
  [DFUState.Finished]: 'update_complete',
  [DFUState.Failed]: 'failed',
};

/** The ring's animation is that long; the full ring stands at frame 100. */
const RING_FRAMES = 4000;

interface AnimationSectionProps {
  state: DFUState;
  /** Percent. */
  progress: number;
  style?: StyleProp<ViewStyle>;
}

/** The sensor, and around it the ring that shows how much of the update it has. */
export function AnimationSection({state, progress, style}: AnimationSectionProps) {
  const hasFailed = state === DFUState.Failed;
  const hasPictureRoom = useHasPictureRoom();
  if (hasFailed && !hasPictureRoom) {
    return null;
  }
  return (
    <View style={[styles.section, style]}>
      <AnimationFlow
        // Another file starts over.
        key={String(hasFailed)}
        renderMode="SOFTWARE"
        source={hasFailed ? FirmwareFailedAnimation : FirmwareProgressAnimation}
        style={styles.ring}
        useDirectProgress
        value={hasFailed ? 0 : progress / RING_FRAMES}
      />
      <View style={styles.sensorBox}>
        <AnimationSequenceLoop
          marker={MARKERS[state]}
          renderMode="SOFTWARE"
          source={FirmwareAnimation}
          style={[styles.sensor, hasFailed && styles.failedSensor]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: {minHeight: 96},
  ring: StyleSheet.absoluteFill,
  sensorBox: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  sensor: {width: '60%', height: '100%'},
  failedSensor: {width: '65%', marginLeft: 8},
});
