import {Text, type TextProps} from 'react-native';
import {limitTextSize} from './simulatedLimits';

export default function SimulatedText(props: TextProps) {
  return <Text {...props} style={limitTextSize(props)} />;
}
