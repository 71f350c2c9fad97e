import {StyleSheet, View} from 'react-native';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {SettingsSubItem} from './SettingsSubItem';
import {SETTINGS_SUB_ITEMS_BY_SETTINGS_ITEM_ID, type SubItemsPages} from './settingsItems';
import {type SensorCondition, shouldHideSubItem} from './settingsRules';
import {useSubItemActions} from './useSubItemActions';

interface SettingsSubItemsProps {
  subItems: readonly SubItemsPages[];
  sensor: SensorCondition;
}

/** What stands under an open row of the menu. */
export function SettingsSubItems({subItems, sensor}: SettingsSubItemsProps) {
  const actions = useSubItemActions();
  return (
    <View style={styles.list}>
      {subItems
        .filter(id => !shouldHideSubItem(id, sensor))
        .map(id => {
          const item = SETTINGS_SUB_ITEMS_BY_SETTINGS_ITEM_ID[id];
          const handlePress = () => {
            actions[id]();
            void Analytics.sendEvent(item.analytics, {screenName: AnalyticScreens.settingsMain});
          };
          return <SettingsSubItem item={item} key={id} onPress={handlePress} />;
        })}
    </View>
  );
}

const styles = StyleSheet.create({list: {paddingBottom: 8}});
