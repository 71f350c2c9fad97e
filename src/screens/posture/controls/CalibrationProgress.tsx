import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {LiveRegion} from '@/components/common/LiveRegion';
import {BarProgressIndicator} from '@/components/common/progressIndicators';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';
import {CALIBRATION_TIME, ZuzState} from '../figure/zuzState';

const BAR_WIDTH = SCREEN_WIDTH - 96;

/** Shows how long the user still has to sit upright, and then whether it worked. */
export function CalibrationProgress({zuzState}: {zuzState: ZuzState | undefined}) {
  const [isFull, setIsFull] = useState(false);
  // The full bar stays until the outcome is known.
  if (!isFull || zuzState === ZuzState.CALIBRATING) {
    return (
      <LiveRegion style={styles.view}>
        <Text style={styles.title} testID={automationIDs.calibrationStatusTitle}>
          please_stay_upright
        </Text>
        <BarProgressIndicator
          animateProgress
          containerStyle={styles.bar}
          onAnimationComplete={() => setIsFull(true)}
          progressBarDuration={CALIBRATION_TIME}
          xValueOnStart={-BAR_WIDTH}
        />
      </LiveRegion>
    );
  }
  const hasSucceeded =
    zuzState === ZuzState.CALIBRATED || zuzState === ZuzState.CALIBRATION_SUCCESS;
  const Icon = hasSucceeded ? SVG.IconGreenCircleCheck : icons.IconFailedCircle;
  return (
    <LiveRegion style={styles.view}>
      <Text style={styles.title} testID={automationIDs.calibrationStatusTitle}>
        {hasSucceeded ? 'calibration_succeeded' : 'calibration_failed'}
      </Text>
      <SvgView svg={<Icon height={32} width={32} />} testID={automationIDs.calibrationStatusImg} />
    </LiveRegion>
  );
}

const styles = StyleSheet.create({
  view: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12},
  title: {...typography.body_large.DarkSemiBold, paddingHorizontal: 16, textAlign: 'center'},
  bar: {width: BAR_WIDTH, height: 12, borderRadius: 6, marginVertical: 10},
});
