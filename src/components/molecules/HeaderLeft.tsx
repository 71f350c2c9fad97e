import {StyleSheet, TouchableOpacity} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {useControlName} from '@/components/common/useControlName';
import {SvgIcon} from '@/components/icons/SvgIcon';
import {NavigationControlsEventTypes} from '@/constants/analyticValues';
import {IS_KINDRA} from '@/constants/appConstants';
import {sendNavigationControlsAnalyticEvent} from '@/services/analytics/controlAnalytics';

export interface HeaderLeftProps {
  onTap?: () => void;
  canGoBack?: boolean;
  /** Shows the control even where there is no way back. */
  showLeftHeader?: boolean;
  /** A named icon in place of the arrow. */
  customIconLeft?: string;
}

/** ms; the page beneath has come up by then */
const TAP_PAUSE = 500;
/** Shared by all pages: the second of two quick taps lands on the arrow of the page beneath. */
let lastTap = -TAP_PAUSE;

/** The way back, at the start of a screen's header. */
export function HeaderLeft({
  onTap,
  canGoBack = true,
  showLeftHeader = false,
  customIconLeft = 'ArrowLeft',
}: HeaderLeftProps) {
  const label = useControlName(customIconLeft === 'IconClose' ? 'close' : 'back');
  if (!canGoBack && !showLeftHeader) {
    return null;
  }

  const handleBack = () => {
    // Unlike the time of day it never goes back.
    const now = performance.now();
    if (now - lastTap < TAP_PAUSE) {
      return;
    }
    lastTap = now;
    sendNavigationControlsAnalyticEvent(NavigationControlsEventTypes.backButton);
    onTap?.();
  };

  return (
    <TouchableOpacity
      // The icon button is a control of its own, and this only its rim.
      {...(IS_KINDRA
        ? {accessible: false, focusable: false}
        : {accessibilityLabel: label, accessibilityRole: 'button'})}
      onPress={handleBack}
      style={styles.circle}
    >
      {IS_KINDRA ? (
        <IconButton mode={IconButtonModes.back_4} onPress={handleBack} />
      ) : (
        <SvgView svg={<SvgIcon name={customIconLeft} />} />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: 16,
    borderRadius: 20,
  },
});
