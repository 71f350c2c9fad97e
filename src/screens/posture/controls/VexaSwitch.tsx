/*
 * Draws one settings row with a title, a switch and a divider below. The switch is React Native's
 * own, not the Switch of this folder, and it shows vexaMode as the owner passes it.
 */
import {StyleSheet, Switch, View} from 'react-native';
import {vexaAutomationIDs} from '@/assessment/constants/vexaAutomationIDs';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {useTranslation} from '@/i18n/useTranslation';
import {typography} from '@/theme/typography';

interface VexaSwitchProps {
  vexaMode: boolean;
  /**
   * Has to lead to a new vexaMode, as the native switch goes back to its value when that does not
   * change.
   */
  onPress: () => void;
}

/** A row of the settings for testers. */
export function VexaSwitch({vexaMode, onPress}: VexaSwitchProps) {
  // Needed for the accessibility label, which takes a plain string.
  const {t} = useTranslation();
  return (
    <>
      <View style={styles.row}>
        <Text style={styles.title}>settings_vexa</Text>
        <Switch
          accessibilityLabel={t('settings_vexa')}
          onValueChange={onPress}
          testID={vexaAutomationIDs.vexaSettingsSwitch}
          value={vexaMode}
        />
      </View>
      <Divider />
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 64},
  title: {...typography.body_large.DarkMedium, flexShrink: 1},
});
