import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {IS_LOW_SCREEN} from '@/constants/appConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {assessmentIntroConfig} from '../../constants/pages';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {useReplayAnimation} from '../../hooks/useReplayAnimation';
import {DurationStopwatch} from './DurationStopwatch';
import {infoStyles} from './infoStyles';

/** What the assessment is, and how long it takes. */
export function AssessmentIntroContent({config}: {config: typeof assessmentIntroConfig}) {
  const {animation} = useReplayAnimation({
    loop: config.loop,
    testId: vexaAutomationIDs.assessmentInfoAnimation,
    style: StyleSheet.absoluteFill,
  });
  const hasPictureRoom = useHasPictureRoom();
  return (
    <>
      <Text
        accessibilityRole="header"
        isNotTranslated
        style={infoStyles.title}
        testID={vexaAutomationIDs.assessmentInfoTitle}
      >
        {config.title}
      </Text>
      <Text
        isNotTranslated
        style={infoStyles.description}
        testID={vexaAutomationIDs.assessmentInfoDescription}
      >
        {config.description}
      </Text>
      <View style={styles.rest}>
        <DurationStopwatch assessmentDuration={config.assessmentDuration} />
        {hasPictureRoom && (
          <View style={[infoStyles.picture, IS_LOW_SCREEN && styles.lowPicture]}>{animation}</View>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  // On a low screen the picture stands beside the duration.
  rest: {flexGrow: 1, flexDirection: IS_LOW_SCREEN ? 'row' : 'column', marginTop: 24},
  lowPicture: {marginTop: 0},
});
