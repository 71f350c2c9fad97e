import {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {AutomationSwitch} from '@/components/automation';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {VELMO_BRAND} from '@/constants/urls';
import {useTavo} from '@/hooks/useTavo';
import {settings} from '@/platform/settings';
import {VexaSwitch} from '@/screens/posture/controls/VexaSwitch';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {colors} from '@/theme/colors';
import {isAutomationBuild} from '@/utils/testId';
import {unawaited} from '@/utils/unawaited';
import {SettingsItem} from './menu/SettingsItem';
import {SETTINGS_ITEMS, type SettingsPages} from './menu/settingsItems';
import {filterSettingsItems, filterSubItems} from './menu/settingsRules';

/** The settings menu, opened from the home header. */
export const Settings = withStores(function Settings({store}: StoreProps) {
  const bottom = useBottomInset();
  const {isConnected} = useTavo();
  const [expanded, setExpanded] = useState<SettingsPages>();
  const {userStore, policiesStore} = store;
  const {hasPostureFeature, isZNTSensorless, hasPaired, currentUser} = userStore;

  const {loadPolicies} = policiesStore;
  useEffect(() => {
    unawaited('Loading the policies', loadPolicies(VELMO_BRAND, 'en_US'));
  }, [loadPolicies]);

  const sensor = {
    isPaired: hasPaired,
    isConnected,
    hasFreestyleSettings: Boolean(currentUser?.postureSettings?.freestyleSettings?.length),
  };
  const employerId = currentUser?.employerId;
  const hasManageSubscription =
    !!employerId && FirebaseRCService.getManageSubscription(employerId) !== undefined;
  const items = filterSettingsItems(SETTINGS_ITEMS, isZNTSensorless, hasManageSubscription);

  return (
    <ScrollView
      contentContainerStyle={{paddingBottom: bottom + TAB_BAR_HEIGHT}}
      style={styles.screen}
    >
      {items.map(item => (
        <SettingsItem
          isExpanded={item.id === expanded}
          item={{
            ...item,
            subItems: filterSubItems(item.id, item.subItems, hasPostureFeature, isZNTSensorless),
          }}
          key={item.id}
          onToggle={() => setExpanded(item.id === expanded ? undefined : item.id)}
          sensor={sensor}
        />
      ))}
      <View style={styles.switches}>
        {isAutomationBuild() && (
          <AutomationSwitch
            automationMode={store.automationMode}
            onPress={() => store.setAutomationMode(!store.automationMode)}
          />
        )}
        {settings.VEXA_MODE === 'true' && store.qaMode && (
          <VexaSwitch
            onPress={() => store.setVexaMode(!store.vexaMode)}
            vexaMode={store.vexaMode}
          />
        )}
      </View>
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  switches: {paddingHorizontal: 24},
});
