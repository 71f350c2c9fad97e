import {TextInput, type TextInputProps} from 'react-native';
import {limitTextSize} from './simulatedLimits';

function SimulatedTextInput(props: TextInputProps) {
  return <TextInput {...props} style={limitTextSize(props)} />;
}

export default Object.assign(SimulatedTextInput, {State: TextInput.State});
