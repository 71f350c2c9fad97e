/*
 * Shows the progress components at fixed values picked for their edges: none, part, full and
 * beyond the target. Only ProgressIndicator changes on a press, through the step kept in the
 * page's state.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {BarProgressIndicator} from '@/components/common/BarProgressIndicator';
import {CircleProgressIndicator} from '@/components/common/CircleProgressIndicator';
import {DotsProgressIndicator} from '@/components/common/DotsProgressIndicator';
import {ProgressIndicator} from '@/components/common/ProgressIndicator';
import {ProgressText} from '@/components/common/ProgressText';
import {VibrationText} from '@/components/common/VibrationText';
import {ProgressBar} from '@/components/organisms/ProgressBar';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Sample} from '../Sample';
import {Trigger} from '../Trigger';

export default function Progress() {
  // Steps count from 1 to 7 and start in the middle. After 7 the trigger goes back to 1, so
  // ordinal stays within the length of 7 given to the indicator; both sevens have to change
  // together.
  const [step, setStep] = useState(3);
  // The circles are measured against a target of 60: 35 is about 58 percent, 60 is exactly full
  // and 90 is one and a half times the target. The first ProgressText has no currentValue, which
  // shows it without progress data. In BarProgressIndicator, xValueOnStart is the negative of the
  // container's width of 327, one full width to the left, so a new width needs a new start value
  // too.
  return (
    <>
      <Sample name="ProgressIndicator">
        <Trigger name="Next step" onPress={() => setStep(step === 7 ? 1 : step + 1)} />
        <View style={{height: 24}}>
          <ProgressIndicator
            length={7}
            ordinal={step}
            style={{left: 0, right: 0}}
            textStyle={typography.body_small.GreyMedium}
          />
        </View>
      </Sample>
      <Sample name="DotsProgressIndicator: 1 and 5 of 13">
        <DotsProgressIndicator max={13} min={0} sliderLength={327} values={[1]} />
        <View style={{height: 8}} />
        <DotsProgressIndicator max={13} min={0} sliderLength={327} values={[5]} />
      </Sample>
      <Sample name="CircleProgressIndicator: 0, 35, 60 and 90 of 60, and a large one">
        <View style={{flexDirection: 'row', gap: 12}}>
          {[0, 35, 60, 90].map(value => (
            <CircleProgressIndicator currentValue={value} key={value} targetValue={60} />
          ))}
        </View>
        <CircleProgressIndicator
          backgroundColor={colors.athens_grey}
          containerStyle={{alignItems: 'center'}}
          counterBorder={14}
          counterSize={160}
          currentValue={35}
          targetValue={60}
        >
          <ProgressText active currentValue={35} fontSize="title" targetValue={60} />
        </CircleProgressIndicator>
      </Sample>
      <Sample name="ProgressText and VibrationText">
        <ProgressText fontSize="body_medium" targetValue={60} />
        <ProgressText currentValue={20} fontSize="body_medium" targetValue={60} />
        <VibrationText fontSize="title" vibrationCount={12} />
      </Sample>
      <Sample name="BarProgressIndicator">
        <BarProgressIndicator
          animateProgress
          containerStyle={{width: 327, borderRadius: 12}}
          progressBarDuration={6000}
          xValueOnStart={-327}
        />
      </Sample>
      <Sample name="ProgressBar">
        <ProgressBar array={[100, 60, 0]} isTitleTranslated title="Set 2 of 3" />
      </Sample>
    </>
  );
}
