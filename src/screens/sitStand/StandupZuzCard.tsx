import {memo} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {LabeledSegmentToggle} from '@/components/atoms/LabeledSegmentToggle';
import {Card} from '@/components/common/Card';
import {CircleProgressIndicator} from '@/components/common/progressIndicators';
import {SHADOW_STYLE} from '@/components/common/shadowStyle';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {CalibrationControl} from '@/screens/posture/controls/CalibrationControl';
import {CalibrationProgress} from '@/screens/posture/controls/CalibrationProgress';
import {cellStyles} from '@/screens/posture/controls/cellStyles';
import {DelayClock} from '@/screens/posture/dialogs/DelayClock';
import {DelayMode} from '@/screens/posture/dialogs/DelayMode';
import {CrossFade} from '@/screens/posture/figure/CrossFade';
import {DisconnectedView} from '@/screens/posture/figure/DisconnectedView';
import {FigureRing} from '@/screens/posture/figure/FigureRing';
import {StateAnimation} from '@/screens/posture/figure/StateAnimation';
import {Halo} from '@/screens/posture/figure/ZuzAnimated';
import {ZuzTitle} from '@/screens/posture/figure/ZuzTitle';
import {ZuzState} from '@/screens/posture/figure/zuzState';
import {Analytics} from '@/services/analytics/Analytics';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {withOpacity} from '@/utils/withOpacity';
import {
  getSitStandLook,
  reminderDisplayMinutes,
  type SitStandInputs,
  type SitStandLook,
} from './sitStandLook';

interface StandupZuzCardProps extends SitStandInputs {
  calibrateDevice: () => void;
  /** Lets the user choose when to be reminded. */
  onReminderPress: () => void;
  onConnectSensor: () => void;
  style?: StyleProp<ViewStyle>;
}

/** How long the user has been sitting, until when they may, and the sensor's controls. */
export const StandupZuzCard = memo(function StandupZuzCard({
  uiState,
  zuzState,
  sensorState,
  calibrateDevice,
  onReminderPress,
  onConnectSensor,
  style,
}: StandupZuzCardProps) {
  const look = getSitStandLook({uiState, zuzState, sensorState});
  const {sensorFigure, needsCalibration} = look;
  const isIdle = !sensorFigure && !needsCalibration;
  return (
    <Card cardStyle={[styles.card, style]} shadowStyle={SHADOW_STYLE.SHADOW_SIT_STAND_CARD}>
      <View style={styles.top}>
        <SittingTime {...look} />
        {isIdle && (
          <LabeledSegmentToggle
            labelOff="Idle"
            labelOn="Moving"
            labelsIsNotTranslated
            readOnly
            thumbColor={look.isReminderDue ? look.ringColor : undefined}
            value={uiState.state === 'ACTIVE'}
          />
        )}
      </View>
      <View style={styles.middle}>
        <ZuzTitle zuzState={isIdle ? undefined : (sensorFigure ?? zuzState)} />
        <FigureRing
          backgroundColor={
            sensorFigure === ZuzState.DISCONNECTED || isIdle
              ? colors.grey_light1
              : withOpacity(colors.slate_grey, 0.2)
          }
          currentValue={Math.min(look.sittingMinutes, look.targetMinutes)}
          fillColor={look.ringColor}
          targetValue={look.targetMinutes}
        >
          <Figure isStanding={uiState.displayMotionLabel === 'Standing'} look={look} />
        </FigureRing>
      </View>
      <View style={styles.bottom}>
        {look.isDisconnected ? (
          <DisconnectedView onConnectSensor={onConnectSensor} />
        ) : look.isCalibrating ? (
          <CalibrationProgress zuzState={zuzState} />
        ) : (
          <View style={styles.controls}>
            <CalibrationControl onPress={calibrateDevice} zuzState={zuzState} />
            <View style={styles.line} />
            <ReminderControl
              minutes={reminderDisplayMinutes(uiState.settings)}
              onPress={onReminderPress}
            />
          </View>
        )}
      </View>
    </Card>
  );
});

/** As in 12/30min. */
function SittingTime({
  sensorFigure,
  needsCalibration,
  isReminderDue,
  isTracked,
  sittingMinutes,
  targetMinutes,
  ringColor,
}: SitStandLook) {
  const isGrey = sensorFigure || needsCalibration;
  return (
    <View style={[styles.time, !isTracked && styles.faded]}>
      <CircleProgressIndicator
        currentValue={Math.min(sittingMinutes, targetMinutes)}
        fillColor={ringColor}
        targetValue={targetMinutes}
      >
        {isGrey ? (
          <icons.IconUptimeGrey {...GLYPH_SIZE} />
        ) : (
          <icons.IconUptime {...GLYPH_SIZE} fill={isReminderDue ? ringColor : colors.correct} />
        )}
      </CircleProgressIndicator>
      <Text
        isNotTranslated
        maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
        style={typography.body_medium.DarkSemiBold}
      >
        <Text
          isNotTranslated
          maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
          style={[
            typography.body_medium.GreySemiBold,
            (isReminderDue || isTracked) && {color: ringColor},
          ]}
        >
          {String(sittingMinutes)}
        </Text>
        {`/${targetMinutes}min`}
      </Text>
    </View>
  );
}

/** The wearer, or what the sensor is doing. */
function Figure({look, isStanding}: {look: SitStandLook; isStanding: boolean}) {
  const {sensorFigure, needsCalibration, isReminderDue} = look;
  const state = sensorFigure ?? (needsCalibration ? ZuzState.CALIBRATE_SENSOR : undefined);
  const picture = isReminderDue
    ? 'StandupZuzReminderCircle'
    : isStanding
      ? 'StandupZuzStandingCircle'
      : 'StandupZuzSittingCircle';
  const Picture = icons[picture];
  return (
    <>
      {(needsCalibration || sensorFigure === ZuzState.SEARCHING_SENSOR) && <Halo />}
      <CrossFade id={state ?? picture}>
        {state ? (
          <StateAnimation zuzState={state} />
        ) : (
          <View style={styles.picture}>
            <Picture height="94%" width="94%" />
          </View>
        )}
      </CrossFade>
    </>
  );
}

const ReminderControl = ({minutes, onPress}: {minutes: number; onPress: () => void}) => (
  <TouchableOpacity
    accessibilityLabel="Reminder"
    accessibilityRole="button"
    accessibilityValue={{text: `${minutes} min`}}
    onPress={() => {
      void Analytics.sendEvent(AnalyticEvents.kindra_reminder_tapped);
      onPress();
    }}
    style={cellStyles.cell}
  >
    <View style={cellStyles.icon}>
      <DelayClock content={minutes} mode={DelayMode.ICON} shadow />
    </View>
    <Text isNotTranslated maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT} style={cellStyles.label}>
      Reminder
    </Text>
  </TouchableOpacity>
);

const GLYPH_SIZE = {width: 16, height: 16};

const styles = StyleSheet.create({
  card: {paddingTop: calcHeight(16)},
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 32,
    paddingHorizontal: 16,
    marginBottom: 8,
  },
  time: {flexDirection: 'row', alignItems: 'center', gap: 8},
  faded: {opacity: 0.3},
  middle: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: calcHeight(12)},
  picture: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  bottom: {justifyContent: 'flex-end', minHeight: 104, marginTop: calcHeight(16)},
  controls: {flexDirection: 'row', borderTopWidth: 1, borderTopColor: colors.grey_shade2},
  line: {width: 1, marginVertical: 16, backgroundColor: colors.grey_shade2},
});
