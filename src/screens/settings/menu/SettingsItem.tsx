import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {useManageSubscriptionDialog} from '@/components/dialogs/useManageSubscriptionDialog';
import {icons} from '@/components/icons/icons';
import {ButtonEventTypes} from '@/constants/analyticValues';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {ORVELLO_GET_ADHESIVE} from '@/constants/urls';
import {WebViewTitles} from '@/constants/webViewConstants';
import {t} from '@/i18n/i18n';
import {Analytics} from '@/services/analytics/Analytics';
import {navigateToVelmoWebView} from '@/services/navigation/navigationUtils';
import type {SettingsStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {testId} from '@/utils/testId';
import {SettingsSubItems} from './SettingsSubItems';
import {type SettingsItemEntry, SettingsPages} from './settingsItems';
import type {SensorCondition} from './settingsRules';

interface SettingsItemProps {
  item: SettingsItemEntry;
  isExpanded: boolean;
  onToggle: () => void;
  sensor: SensorCondition;
}

/** A row of the menu. It opens a list of sub-items, or does something by itself. */
export function SettingsItem({item, isExpanded, onToggle, sensor}: SettingsItemProps) {
  const navigation = useNavigation<NavigationProp<SettingsStackParams>>();
  const {dialog, toggleDialog} = useManageSubscriptionDialog();
  const {icon: Icon, subItems} = item;
  const hasSubItems = subItems.length > 0;
  const Arrow = isExpanded ? icons.IconArrowUp : icons.IconArrowDown;

  const actions: Partial<Record<SettingsPages, () => void>> = {
    [SettingsPages.myAccount]: () => navigation.navigate('MyAccount'),
    [SettingsPages.mySensor]: () => navigation.navigate('MySensor'),
    [SettingsPages.getAdhesive]: () =>
      navigateToVelmoWebView(navigation, {
        url: ORVELLO_GET_ADHESIVE,
        title: t(WebViewTitles.GetAdhesive),
        safeAreaVisible: false,
        loaderTimeout: 3000,
      }),
    [SettingsPages.manageSubscription]: () => {
      toggleDialog();
      void Analytics.sendEvent(AnalyticEvents.button_tapped, {
        screenName: AnalyticScreens.settingsMain,
        buttonType: ButtonEventTypes.primary,
        buttonAction: 'kvo_manage_kindra',
      });
    },
  };

  const handlePress = () => {
    void Analytics.sendEvent(item.analytics, {screenName: AnalyticScreens.settingsMain});
    if (hasSubItems) {
      onToggle();
    } else {
      actions[item.id]?.();
    }
  };

  return (
    <>
      <View style={isExpanded && styles.expanded}>
        <TouchableOpacity
          {...testId(item.testIDButton)}
          accessibilityRole="button"
          aria-expanded={hasSubItems ? isExpanded : undefined}
          onPress={handlePress}
          style={styles.row}
        >
          <SvgView
            style={styles.icon}
            svg={<Icon height={24} width={24} />}
            testID={item.testIDIcon}
          />
          <Text style={styles.title} testID={item.testIDTitle}>
            {item.title}
          </Text>
          {hasSubItems && (
            <SvgView
              svg={<Arrow />}
              testID={isExpanded ? item.testIDArrowUpIcon : item.testIDArrowDownIcon}
            />
          )}
        </TouchableOpacity>
        {isExpanded && <SettingsSubItems sensor={sensor} subItems={subItems} />}
      </View>
      {item.id === SettingsPages.manageSubscription && dialog}
      <Divider />
    </>
  );
}

const styles = StyleSheet.create({
  expanded: {backgroundColor: colors.light_grey5},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 64,
    paddingVertical: 12,
    paddingHorizontal: 24,
  },
  icon: {width: 32, alignItems: 'center'},
  title: {...typography.body_large.DarkMedium, flex: 1},
});
