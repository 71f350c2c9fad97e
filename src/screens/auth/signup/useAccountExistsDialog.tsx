import {useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {TitledModal} from '@/components/dialogs/TitledModal';
import {SvgIcon} from '@/components/icons/SvgIcon';
import type {AccountExists} from '@/constants/apiConstants';
import {useLater} from '@/hooks/useLater';
import {device} from '@/platform/device';
import {useModalAnalytics} from '@/services/analytics/analyticsHooks';
import {colors} from '@/theme/colors';

/** Which of the entries has an account already. */
export type AccountExistsKind = keyof typeof AccountExists;

interface AccountExistsOptions {
  /** The user wants to change the entry; without a kind it is not known which. */
  onTryAgain?: (kind?: AccountExistsKind) => void;
  onLogin?: () => void;
}

/** How long the sheet takes to slide away, in ms. */
const getHideDelay = () => (device.os === 'ios' ? 500 : 300);

/** Tells that the address or the number has an account. What the user chooses follows once it has gone. */
export function useAccountExistsDialog({onTryAgain, onLogin}: AccountExistsOptions) {
  const [isVisible, setIsVisible] = useState<boolean | null>(null);
  const [isHiding, setIsHiding] = useState(false);
  const later = useLater();
  // Read by taps and timers, which may come before the next drawing.
  const latest = useRef<{kind?: AccountExistsKind; isHiding: boolean; isWanted: boolean}>({
    isHiding: false,
    isWanted: false,
  }).current;
  useModalAnalytics('account_already_exists_title', isVisible);

  const markHiding = (hiding: boolean) => {
    latest.isHiding = hiding;
    setIsHiding(hiding);
  };

  const hide = (next?: (kind?: AccountExistsKind) => void) => {
    const {kind} = latest;
    latest.kind = undefined;
    setIsVisible(false);
    markHiding(true);
    later(getHideDelay(), () => {
      next?.(kind);
      markHiding(false);
      if (latest.isWanted) {
        latest.isWanted = false;
        setIsVisible(true);
      }
    });
  };

  const logIn = () => {
    latest.kind = undefined;
    setIsVisible(false);
    later(getHideDelay(), () => onLogin?.());
  };

  const toggleDialog = (isWanted: boolean) => {
    latest.isWanted = isWanted && latest.isHiding;
    if (!latest.isWanted) {
      setIsVisible(isWanted);
    }
  };

  const setAccountExists = (kind?: AccountExistsKind) => {
    latest.kind = kind;
  };

  const dialog = (
    <TitledModal
      closeIconColor={colors.slate_grey}
      displayName="AccountExists"
      iconContainerStyle={styles.icon}
      iconElement={<SvgIcon name="AccountExistsIcon" />}
      isVisible={isVisible ?? false}
      neutralButton={{title: 'try_again', onPress: () => hide(onTryAgain)}}
      onBackdropClose={() => hide()}
      onClose={() => hide()}
      positiveButton={{title: 'log_in', onPress: logIn}}
      subTitle="account_already_exists_sub_title"
      subTitleContainerStyle={styles.subTitle}
      title="account_already_exists_title"
    />
  );

  return {dialog, toggleDialog, setAccountExists, isHiding};
}

const styles = StyleSheet.create({
  icon: {alignItems: 'center'},
  subTitle: {marginBottom: 40},
});
