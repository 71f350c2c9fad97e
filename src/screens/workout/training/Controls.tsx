/*
 * Chooses the buttons at the foot of an exercise. With a sensor, a floating bar offers restart,
 * pause and skip once the session is calibrated, and shows progress until then. Without one, a
 * fixed foot offers pause, finish and skip, since the user has to report the end of a set. The
 * buttons hold no state: each press goes straight to a handler from the parent.
 */
import {observer} from 'mobx-react-lite';
import type {ReactElement} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {ShadowBox} from '@/components/dialogs/modal/ShadowBox';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {TextLoader} from '@/components/molecules/TextLoader';
import {automationIDs} from '@/constants/automationIDs';
import {SensorState, useTavo} from '@/hooks/useTavo';
import {useTranslation} from '@/i18n/useTranslation';
import type {ExerciseStore} from '@/stores/exercise/ExerciseStore';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {testId} from '@/utils/testId';
import {WithoutSensorMessage} from './WithoutSensorMessage';

interface ControlsProps {
  exerciseStore: ExerciseStore;
  /**
   * Picks the layout. `onRestart` is used only when this is true, and `onFinish` only when it is
   * false.
   */
  withSensor: boolean;
  isZNTSensorless: boolean;
  /** The exercise itself needs no sensor. */
  isSensorless: boolean;
  onRestart: () => void;
  onPause: () => void;
  onSkip: () => void;
  onFinish: () => void;
}

/** What the user can do during the exercise. While the sensor is not ready, it says so instead. */
export const Controls = observer(function Controls({
  exerciseStore,
  withSensor,
  isZNTSensorless,
  isSensorless,
  onRestart,
  onPause,
  onSkip,
  onFinish,
}: ControlsProps) {
  // The floating bar adds 24 points to this inset. The fixed foot uses it alone, because its row
  // already has a vertical padding of 16.
  const bottom = useBottomInset();
  if (withSensor) {
    // A session that doesn't exist yet counts as not calibrated, so the progress shows from the
    // start. As an observer, the component changes to the buttons by itself when an observable
    // `isCalibrated` turns true.
    return (
      <View style={[styles.withSensor, {paddingBottom: bottom + 24}]}>
        {exerciseStore.session?.isCalibrated ? (
          <ControllerView onPause={onPause} onRestart={onRestart} onSkip={onSkip} />
        ) : (
          <SensorProgress />
        )}
      </View>
    );
  }
  // Users with `isZNTSensorless` get no message about the missing sensor. The others do, and
  // `isSensorless` tells the message whether the exercise needs one at all.
  return (
    <View style={styles.withoutSensor}>
      {!isZNTSensorless && <WithoutSensorMessage sensorless={isSensorless} />}
      <View style={[styles.foot, {paddingBottom: bottom}]}>
        <ControllerBottom onFinish={onFinish} onPause={onPause} onSkip={onSkip} />
      </View>
    </View>
  );
});

/** What the exercise waits for. Nothing when a dialog asks the user about it. */
const SensorProgress = observer(function SensorProgress() {
  // The connection is checked first: a connected sensor shows 'calibrating' whatever its state
  // says. Without a connection, only SEARCHING shows a text. In any other state the expression is
  // false, which React draws as nothing.
  const {isConnected, tavoDeviceState} = useTavo();
  return (
    (isConnected || tavoDeviceState === SensorState.SEARCHING) && (
      <ShadowBox sides={['top', 'bottom']} style={styles.bar}>
        <TextLoader color={colors.primary} style={typography.body_medium.DarkMedium}>
          {isConnected ? 'calibrating' : 'searching_your_sensor'}
        </TextLoader>
      </ShadowBox>
    )
  );
});

/**
 * The two handlers that both rows of buttons share. Each row adds its own third one.
 */
type Handlers = Pick<ControlsProps, 'onPause' | 'onSkip'>;

const ControllerView = ({onRestart, onPause, onSkip}: Handlers & {onRestart: () => void}) => (
  <ShadowBox sides={['top', 'bottom']} style={styles.bar}>
    <Control icon={<icons.IconRestart />} name="restart" onPress={onRestart} />
    <Control icon={<icons.IconPause />} name="pause" onPress={onPause} />
    <Control icon={<icons.IconSkip />} name="skip" onPress={onSkip} />
  </ShadowBox>
);

/** Without the sensor the user says when a set is done. */
export const ControllerBottom = ({
  onPause,
  onFinish,
  onSkip,
}: Handlers & {onFinish: () => void}) => (
  <View style={styles.bottom}>
    <Control icon={<icons.IconPauseBg />} name="pause" onPress={onPause} />
    <Button
      leading={<icons.IconCheck stroke={colors.white} />}
      maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
      onPress={onFinish}
      style={styles.finish}
      testID={automationIDs.finishExerciseButton}
      triggerAnalytics={false}
    >
      finish
    </Button>
    <Control icon={<icons.IconSkipBg />} name="skip" onPress={onSkip} />
  </View>
);

/**
 * Each pair holds the ID of the button first and that of its icon second. `Control` takes them
 * apart by position, so the order matters, and `as const` keeps the pairs as tuples of fixed
 * length.
 */
const controlIDs = {
  restart: [automationIDs.restartExerciseButton, automationIDs.restartExerciseIcon],
  pause: [automationIDs.pauseExerciseButton, automationIDs.pauseExerciseIcon],
  skip: [automationIDs.skipExerciseButton, automationIDs.skipExerciseIcon],
} as const;

/**
 * A new control needs an entry in `controlIDs` and a translation under the same name, because
 * `name` serves as the key for both.
 */
interface ControlProps {
  /** Also the text for screen readers. */
  name: keyof typeof controlIDs;
  icon: ReactElement;
  onPress: () => void;
}

/**
 * An icon alone says nothing to a screen reader, so the translated name becomes the label. The
 * handler is called without the press event, so a parent's function can't mistake the event for an
 * argument of its own.
 */
function Control({name, icon, onPress}: ControlProps) {
  const {t} = useTranslation();
  const [buttonID, iconID] = controlIDs[name];
  return (
    <TouchableOpacity
      accessibilityLabel={t(name)}
      accessibilityRole="button"
      {...testId(buttonID)}
      onPress={() => onPress()}
      style={styles.control}
    >
      <SvgView svg={icon} testID={iconID} />
    </TouchableOpacity>
  );
}

/**
 * The automatic top margins push both layouts to the bottom of a column. The bar's radius is half
 * its height of 48, which makes its ends round. With three controls it is at least 3 * 48 + 2 * 16
 * + 2 * 16 = 208 points wide, counting gaps and padding.
 */
const styles = StyleSheet.create({
  withSensor: {alignItems: 'center', marginTop: 'auto'},
  bar: {
    flexDirection: 'row',
    gap: 16,
    height: 48,
    paddingHorizontal: 16,
    borderRadius: 24,
    backgroundColor: colors.white,
  },
  withoutSensor: {gap: 12, marginTop: 'auto'},
  foot: {
    borderTopWidth: 1,
    borderTopColor: colors.athens_grey,
    backgroundColor: colors.white,
  },
  bottom: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    paddingVertical: 16,
    paddingHorizontal: 24,
  },
  // Narrow screens have less room than a button asks for.
  finish: {flex: 1, minWidth: 0},
  control: {minWidth: 48, height: 48, alignItems: 'center', justifyContent: 'center'},
});
