/*
 * Puts a value on the screen as transparent text under a test id built from the prefix, for
 * automation to read. `String` matters for `false` and `null`, which React would otherwise not
 * render.
 */
import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';

interface AutomationOutputProps {
  value: unknown;
  automationIdPrefix: string;
}

export const AutomationOutput = ({value, automationIdPrefix}: AutomationOutputProps) => (
  <Text
    isNotTranslated
    style={styles.output}
    testID={`${automationIdPrefix}_${automationIDs.automationOutput}`}
  >
    {String(value)}
  </Text>
);

const styles = StyleSheet.create({output: {flex: 1, color: 'transparent'}});
