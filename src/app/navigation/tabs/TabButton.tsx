import type {BottomTabBarButtonProps} from '@react-navigation/bottom-tabs';
import {StyleSheet, TouchableOpacity} from 'react-native';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {findAutomationID} from '@/constants/findAutomationID';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import {testId} from '@/utils/testId';
import type {TabName} from './tabIcons';

interface TabButtonProps {
  name: TabName;
  /** What the tab bar gives its buttons. */
  button: BottomTabBarButtonProps;
  /** In place of switching to the tab. */
  onPress?: () => void;
}

export function TabButton({name, button, onPress}: TabButtonProps) {
  const {t} = useTranslation();
  return (
    <TouchableOpacity
      accessibilityLabel={t(name)}
      accessibilityRole="tab"
      aria-selected={button['aria-selected']}
      {...testId(findAutomationID(`tab${name}Button`))}
      accessible
      onPress={event => {
        void Analytics.sendEvent(AnalyticEvents.tab_tapped, {[AnalyticProperties.routeName]: name});
        if (onPress) {
          onPress();
        } else {
          button.onPress?.(event);
        }
      }}
      style={styles.button}
    >
      {button.children}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {flex: 1, height: 42, alignItems: 'center', justifyContent: 'center'},
});
