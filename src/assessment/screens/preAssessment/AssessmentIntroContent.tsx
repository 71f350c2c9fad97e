import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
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
      <View style={styles.duration}>
        <DurationStopwatch assessmentDuration={config.assessmentDuration} />
      </View>
      <View style={infoStyles.picture}>{animation}</View>
    </>
  );
}

const styles = StyleSheet.create({duration: {marginTop: 24}});
