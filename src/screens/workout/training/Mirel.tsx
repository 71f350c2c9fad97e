/*
 * Draws the figure of an exercise in one of two ways. Without the sensor a looping animation plays
 * by itself. With it, the normalized angle of the session goes through a MobX reaction into one
 * Animated value, which drives the live animation, while a shadow beneath plays the movement once
 * after a calibration. The animations share one onError for assets that fail.
 */
import {reaction} from 'mobx';
import {observer} from 'mobx-react-lite';
import {useEffect, useMemo, useRef, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {AutomationOutputController} from '@/components/automation';
import {LazyAsset} from '@/components/media';
import {MIREL_DEFAULT_DURATION, MIREL_FRAMES_PER_SECOND} from '@/constants/animationConstants';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {inRangeValue} from '@/device/sensorHelpers';
import {glideTo, SENSOR_STEP} from '@/hooks/useGlide';
import {useTimeout} from '@/hooks/useTimeout';
import type {AnimationHandle} from '@/platform/animation';
import type {ExerciseStore} from '@/stores/exercise/ExerciseStore';

interface MirelProps {
  exerciseStore: ExerciseStore;
  /**
   * The loop is used without the sensor, live and shadow together with it.
   */
  assets: NonNullable<ExerciseRecord['assets']>;
  withSensor: boolean;
  onError: (url: string) => void;
  /** Shows test automation what the figure works with. */
  isMocked: boolean;
}

/** ms between a calibration and the movement that shows what to do. */
const SHADOW_DELAY = 500;

/**
 * Kept outside the component, so that each render hands over the same object.
 */
const LOOP = {loop: true};

/** The figure that does the exercise: together with the user, or by itself without the sensor. */
export const Mirel = ({withSensor, ...figure}: MirelProps) =>
  withSensor ? (
    <LiveFigure {...figure} />
  ) : (
    <LazyAsset
      assetStyle={styles.figure}
      lottieProps={LOOP}
      onError={figure.onError}
      style={styles.figure}
      url={figure.assets.loop}
    />
  );

/**
 * A missing session counts as angle 0. MobX tracks what is read here, so the reaction and
 * AutomationOutput both follow the angle through this function.
 */
const readProgress = ({session}: ExerciseStore): number =>
  inRangeValue(session?.normalizedAngle ?? 0, 0, 1);

function LiveFigure({exerciseStore, assets, onError, isMocked}: Omit<MirelProps, 'withSensor'>) {
  // The angle comes ten times a second: it moves the figure past React.
  const [progress] = useState(() => new Animated.Value(readProgress(exerciseStore)));
  // A reaction runs its effect when the progress changes, not at the start. The first position
  // therefore comes from the initial value above.
  useEffect(() => {
    const stop = reaction(
      () => readProgress(exerciseStore),
      target => void glideTo(progress, target, SENSOR_STEP),
    );
    // Both are needed: the first ends the supply of new targets, the second the glide that is
    // still under way.
    return () => {
      stop();
      progress.stopAnimation();
    };
  }, [exerciseStore, progress]);
  const lottieProps = useMemo(() => ({progress}), [progress]);

  // The shadow comes first and so lies beneath the live figure.
  return (
    <View style={styles.figure}>
      <Shadow exerciseStore={exerciseStore} onError={onError} url={assets.shadow} />
      <LazyAsset
        assetStyle={styles.figure}
        lottieProps={lottieProps}
        onError={onError}
        style={StyleSheet.absoluteFill}
        url={assets.live}
      />
      {isMocked && <AutomationOutput exerciseStore={exerciseStore} />}
    </View>
  );
}

interface ShadowProps {
  exerciseStore: ExerciseStore;
  url: string;
  onError: (url: string) => void;
}

/** Shows the way of the movement once after each calibration, and stays where it is to lead. */
const Shadow = observer(function Shadow({exerciseStore, url, onError}: ShadowProps) {
  // Null while no animation is mounted, hence the optional calls below, which then do nothing.
  const player = useRef<AnimationHandle>(null);
  const lottieProps = useMemo(
    () => ({
      ref: player,
      framesPerSecond: MIREL_FRAMES_PER_SECOND,
      duration: MIREL_DEFAULT_DURATION,
    }),
    [],
  );
  const isCalibrated = exerciseStore.session?.isCalibrated ?? false;
  // A lost calibration rewinds the shadow, so that the next play shows the whole way again.
  useEffect(() => {
    if (!isCalibrated) {
      player.current?.reset();
    }
  }, [isCalibrated]);
  useTimeout(() => player.current?.play(), isCalibrated ? SHADOW_DELAY : null);

  return (
    <LazyAsset
      assetStyle={styles.figure}
      lottieProps={lottieProps}
      onError={onError}
      style={StyleSheet.absoluteFill}
      url={url}
    />
  );
});

/**
 * An observer of its own, so that a new angle renders this output again and not the whole
 * LiveFigure.
 */
const AutomationOutput = observer(function AutomationOutput({
  exerciseStore,
}: Pick<MirelProps, 'exerciseStore'>) {
  const {settings} = exerciseStore;
  return (
    settings && (
      <AutomationOutputController live={readProgress(exerciseStore)} settings={settings} />
    )
  );
});

const styles = StyleSheet.create({figure: {width: '100%', height: '100%'}});
