/*
 * A settings row with a title, a switch and a divider below. It holds no state: the switch shows
 * `automationMode`, and the owner has to change that value in answer to `onPress` for the switch
 * to stay in its new position.
 */
import {StyleSheet, Switch, View} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {testId} from '@/utils/testId';

interface AutomationSwitchProps {
  /**
   * Takes no argument, so the owner derives the new state from the current one instead of reading
   * it from the switch.
   */
  onPress: () => void;
  automationMode: boolean;
}

/** Has the exercises take a mock sensor for a worn one. For builds made for test automation. */
export const AutomationSwitch = ({onPress, automationMode}: AutomationSwitchProps) => (
  <>
    <View style={styles.row}>
      <Text style={styles.title}>settings_automation</Text>
      <Switch
        {...testId(automationIDs.automationSettingsSwitch)}
        onValueChange={onPress}
        trackColor={{true: colors.primary}}
        value={automationMode}
      />
    </View>
    <Divider />
  </>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 64,
  },
  title: {...typography.body_large.DarkSemiBold, flexShrink: 1},
});
