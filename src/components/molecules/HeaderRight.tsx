import {StyleSheet, TouchableOpacity} from 'react-native';
import {useControlName} from '@/components/common/useControlName';
import {SvgIcon} from '@/components/icons/SvgIcon';
import {NavigationControlsEventTypes} from '@/constants/analyticValues';
import {sendNavigationControlsAnalyticEvent} from '@/services/analytics/controlAnalytics';

interface HeaderRightProps {
  onTap?: () => void;
  /** Names the tap in product analytics. */
  type?: string;
}

/** Help, at the end of a screen's header. */
export function HeaderRight({onTap, type = NavigationControlsEventTypes.info}: HeaderRightProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={useControlName('info')}
      accessibilityRole="button"
      onPress={() => {
        sendNavigationControlsAnalyticEvent(type);
        onTap?.();
      }}
      style={styles.circle}
    >
      <SvgIcon name="HelpCircleIcon" />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: 16,
    borderRadius: 20,
  },
});
