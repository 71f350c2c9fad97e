/*
 * Offers three starting points and reports the marked one on submit. The choice is local state,
 * shown both as text and as the selected button, and the parent hears of it only through the
 * submit button. Starting after the recordings is blocked unless the user of the app is assessed.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {Text} from '@/components/common/Text';
import {commonStyles} from './commonStyles';
import {FlowPartOptions} from './qaOptions';
import {VexaQAModeButton} from './VexaQAModeButton';
import {VexaQAModeDetailsView} from './VexaQAModeDetailsView';

interface VexaQAModeFlowPartProps {
  onSubmit: (part: FlowPartOptions) => void;
  /** The user of the app is assessed: nobody else has recordings on the service. */
  isVexaMode: boolean;
}

const {RECOVER, PRE_ASSESSMENT, POST_ASSESSMENT} = FlowPartOptions;

/** Where the assessment begins. */
export function VexaQAModeFlowPart({onSubmit, isVexaMode}: VexaQAModeFlowPartProps) {
  // Has to be an option open to everybody, because it can be submitted without pressing any
  // choice.
  const [part, setPart] = useState<FlowPartOptions>(PRE_ASSESSMENT);
  // The short titles also serve as keys and must differ; `option` is what gets submitted.
  const choices = [
    {title: 'RECOVER', option: RECOVER},
    {title: 'PRE', option: PRE_ASSESSMENT},
    {title: 'POST', option: POST_ASSESSMENT},
  ];
  return (
    <View style={commonStyles.centeredColumn}>
      <Text isNotTranslated style={commonStyles.title}>
        {' Choose Flow Part To Start From'}
      </Text>
      <VexaQAModeDetailsView title="Flow Part Chosen" value={part} />
      <View style={commonStyles.row}>
        {choices.map(({title, option}) => (
          <VexaQAModeButton
            disabled={option === POST_ASSESSMENT && !isVexaMode}
            key={title}
            onBtnPress={() => setPart(option)}
            selected={part === option}
            title={title}
          />
        ))}
      </View>
      <VexaQAModeButton isSubmit onBtnPress={() => onSubmit(part)} title="Submit Flow Part" />
    </View>
  );
}
