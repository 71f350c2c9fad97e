import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {Counter} from '@/components/common/Counter';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {icons} from '@/components/icons/icons';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {useGlide} from '@/hooks/useGlide';
import {useTimeout} from '@/hooks/useTimeout';
import type {ExerciseStore} from '@/stores/exercise/ExerciseStore';
import type {UserStore} from '@/stores/user/UserStore';
import {colors} from '@/theme/colors';
import {Controls} from './Controls';
import {Mirel} from './Mirel';
import {TitleAndStatsCard} from './TitleAndStatsCard';
import {useCounting} from './useCounting';
import {useExerciseAudio} from './useExerciseAudio';

interface ExerciseViewProps {
  exercise: ExerciseRecord;
  title: string;
  exerciseStore: ExerciseStore;
  userStore: Pick<UserStore, 'currentReps' | 'currentSets' | 'isZNTSensorless'>;
  /** Nothing lies over the exercise. */
  isExercising: boolean;
  exerciseWithSensor: boolean;
  isMocked: boolean;
  onSetFinished: () => void;
  onRestart: () => void;
  onPause: () => void;
  onSkip: () => void;
  onAssetFailed: (url: string) => void;
}

/** ms */
const STATS_DELAY = 500;

/**
 * How far the figure rises, and how small it becomes, while the panel at the bottom asks the user to get into
 * position. Else the panel would hide whoever kneels or lies, or the title the head of who stands.
 */
const RISE = SCREEN_HEIGHT * 0.14;
const RISEN_SCALE = 0.85;
const RISING = {duration: 300};

/** From the foot of the title to the figure's picture, whose upper edge is empty. */
const TITLE_DISTANCE = 68;
const CONTROLS_HEIGHT = 96;
/** Of the word that nothing counts, which stands over the controls. */
const MESSAGE_HEIGHT = 32;

/** The figure, what the user has done, and the controls. */
export const ExerciseView = observer(function ExerciseView({
  exercise,
  title,
  exerciseStore,
  userStore,
  isExercising,
  exerciseWithSensor,
  isMocked,
  onSetFinished,
  onRestart,
  onPause,
  onSkip,
  onAssetFailed,
}: ExerciseViewProps) {
  const {isZNTSensorless, currentReps} = userStore;
  const {assets, reps, sensors, sets} = exercise;
  const bottom = useBottomInset();
  useCounting(exerciseStore, isExercising, exerciseWithSensor);
  const [isHoldShown, setHoldShown] = useExerciseAudio(exerciseStore, exercise);

  const isSetDone = isExercising && exerciseWithSensor && currentReps >= reps;
  const finishSet = useEffectEvent(onSetFinished);
  useEffect(() => {
    if (isSetDone) {
      finishSet();
    }
  }, [isSetDone]);

  useEffect(() => () => exerciseStore.repAccomplished(), [exerciseStore]);

  const [areStatsShown, setStatsShown] = useState(isExercising);
  useTimeout(() => setStatsShown(true), isExercising ? STATS_DELAY : null);
  if (!isExercising && areStatsShown) {
    setStatsShown(false);
  }
  // It comes back with the next second of the hold, if the user goes on with it.
  if (!isExercising && isHoldShown) {
    setHoldShown(false);
  }

  const [titleHeight, setTitleHeight] = useState(0);
  const hasMessage = !exerciseWithSensor && !isZNTSensorless;
  const place = {
    top: titleHeight + TITLE_DISTANCE,
    bottom: bottom + CONTROLS_HEIGHT + (hasMessage ? MESSAGE_HEIGHT : 0),
  };
  const rise = useGlide(isExercising ? 0 : 1, RISING);
  const translateY = rise.interpolate({inputRange: [0, 1], outputRange: [0, -RISE]});
  const scale = rise.interpolate({inputRange: [0, 1], outputRange: [1, RISEN_SCALE]});

  return (
    <View style={styles.page}>
      <Animated.View style={[styles.background, {transform: [{translateY}]}]}>
        <icons.ExerciseBackground height="100%" preserveAspectRatio="none" width="100%" />
      </Animated.View>
      <Animated.View style={[styles.figure, place, {transform: [{translateY}, {scale}]}]}>
        {assets && (
          <Mirel
            assets={assets}
            exerciseStore={exerciseStore}
            isMocked={isMocked}
            onError={onAssetFailed}
            withSensor={exerciseWithSensor}
          />
        )}
      </Animated.View>
      <TitleAndStatsCard
        areStatsShown={areStatsShown}
        exerciseWithSensor={exerciseWithSensor}
        onTitleHeight={setTitleHeight}
        reps={reps}
        sets={sets}
        title={title}
        userStore={userStore}
      >
        {exerciseWithSensor && <HoldCounter exerciseStore={exerciseStore} isShown={isHoldShown} />}
      </TitleAndStatsCard>
      {isExercising && (
        <Controls
          exerciseStore={exerciseStore}
          isSensorless={sensors.length === 0}
          isZNTSensorless={isZNTSensorless}
          onFinish={onSetFinished}
          onPause={onPause}
          onRestart={onRestart}
          onSkip={onSkip}
          withSensor={exerciseWithSensor}
        />
      )}
    </View>
  );
});

interface HoldCounterProps {
  exerciseStore: ExerciseStore;
  isShown: boolean;
}

/** Small enough to leave the whole figure free: any part of it may be the one that is to move. */
const HoldCounter = observer(function HoldCounter({
  exerciseStore: {session, settings, counter},
  isShown,
}: HoldCounterProps) {
  return (
    session?.isCalibrated && (
      <View style={styles.holdCounter}>
        <Counter
          current={counter}
          showCounter={isShown}
          total={settings?.durationHoldSec ?? 0}
          withCheckmark
        />
      </View>
    )
  );
});

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  background: {...StyleSheet.absoluteFill, top: SCREEN_HEIGHT * 0.4},
  figure: {position: 'absolute', right: 0, left: 0},
  holdCounter: {transform: [{scale: 0.7}]},
});
