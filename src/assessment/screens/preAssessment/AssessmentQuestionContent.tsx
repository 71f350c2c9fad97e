import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import type {AnimationFile} from '@/platform/animation';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {IconCloseSmall} from '../../drawings/icons';
import {useReplayAnimation} from '../../hooks/useReplayAnimation';
import {infoStyles} from './infoStyles';
import {SelectButton} from './SelectButton';

interface AssessmentQuestionContentProps {
  config: {title: string; loop: AnimationFile; ctaPositive: string; ctaNegative: string};
  onQuestionAnswered: (isYes: boolean) => void;
}

/** Asks whether the user feels up to a movement, and shows it. */
export function AssessmentQuestionContent({
  config: {title, loop, ctaPositive, ctaNegative},
  onQuestionAnswered,
}: AssessmentQuestionContentProps) {
  const {animation} = useReplayAnimation({
    loop,
    speed: 0.5,
    testId: vexaAutomationIDs.assessmentQuestionAnimation,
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
        {title}
      </Text>
      <View style={styles.answers}>
        <SelectButton
          buttonIcon={icons.IconCheck}
          buttonText={ctaPositive}
          onPress={() => onQuestionAnswered(true)}
        />
        <SelectButton
          buttonIcon={IconCloseSmall}
          buttonText={ctaNegative}
          onPress={() => onQuestionAnswered(false)}
        />
      </View>
      <View style={infoStyles.picture}>{animation}</View>
    </>
  );
}

const styles = StyleSheet.create({answers: {flexDirection: 'row', gap: 16, marginTop: 24}});
