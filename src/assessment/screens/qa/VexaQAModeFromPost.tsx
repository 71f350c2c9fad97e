/*
 * Builds the record of tests that count as done when the assessment starts after the recordings.
 * It begins with the default tests; one button per test takes it out or puts it back, and a second
 * flips its skipped mark. Additional tests are listed only for high activity and start out
 * unselected. Submitting hands over the record as it stands.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {Text} from '@/components/common/Text';
import {
  additionalTestsProgress,
  defaultAssessmentProgress,
  type ProgressTemplate,
} from '../../constants/progressTemplates';
import {commonStyles} from './commonStyles';
import {VexaQAModeButton} from './VexaQAModeButton';

/** The tests that count as done, by their keys. */
type TestsDone = Readonly<Record<string, ProgressTemplate>>;

interface VexaQAModeFromPostProps {
  onSubmit: (tests: TestsDone) => void;
  highActivityLevel: boolean;
}

/** Which tests count as done, and which of them as skipped. */
export function VexaQAModeFromPost({onSubmit, highActivityLevel}: VexaQAModeFromPostProps) {
  const [tests, setTests] = useState<TestsDone>(defaultAssessmentProgress);

  const toggleTest = (template: ProgressTemplate) => {
    // Splits the test from the others, so that the record is replaced and not changed in place. A
    // test put back comes from the template and loses an earlier skipped mark. It also moves to
    // the end: taking the first of three tests out and adding it again makes it the third.
    const {[template.testKey]: present, ...others} = tests;
    setTests(present ? others : {...others, [template.testKey]: template});
  };

  // Starts from the entry in the record, not from the template, so repeated presses keep flipping
  // the mark.
  const toggleSkipped = (test: ProgressTemplate) =>
    setTests({...tests, [test.testKey]: {...test, isSkipped: !test.isSkipped}});

  const renderTest = (template: ProgressTemplate, skippedTitle: string) => {
    // Undefined once the test is taken out; its first button is then unselected and its second
    // disabled.
    const test = tests[template.testKey];
    return (
      <>
        <VexaQAModeButton
          onBtnPress={() => toggleTest(template)}
          selected={test !== undefined}
          title={template.testKey}
        />
        <VexaQAModeButton
          disabled={!test}
          onBtnPress={() => test && toggleSkipped(test)}
          selected={test?.isSkipped}
          title={skippedTitle}
        />
      </>
    );
  };

  return (
    <View style={commonStyles.column}>
      <Text isNotTranslated style={commonStyles.title}>
        {' Starting From Post Assessment'}
      </Text>
      {Object.values(defaultAssessmentProgress).map(template => (
        <View key={template.testKey} style={commonStyles.row}>
          {renderTest(template, ' Skipped')}
        </View>
      ))}
      {highActivityLevel &&
        Object.values(additionalTestsProgress).map(template => (
          <View key={template.testKey} style={{gap: 8}}>
            {renderTest(template, 'Skipped')}
          </View>
        ))}
      <VexaQAModeButton
        isSubmit
        onBtnPress={() => onSubmit(tests)}
        title="Submit Start from Post Assessment"
      />
    </View>
  );
}
