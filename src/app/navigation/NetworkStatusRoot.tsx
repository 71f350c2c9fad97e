import {observer} from 'mobx-react-lite';
import {type ReactNode, useEffect, useEffectEvent, useState} from 'react';
import {NO_INTERNET_ALERT} from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';
import {useSupportDialog} from '@/components/dialogs/useSupportDialog';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {useNetworkState} from '@/hooks/useNetworkState';
import {useTavo} from '@/hooks/useTavo';
import {network} from '@/platform/network';
import {StandupReminderRootEffect} from '@/screens/sitStand/StandupReminderRootEffect';
import {sleep} from '@/utils/sleep';
import {useNewest} from '@/utils/useNewest';
import {useFocusedRouteName} from './useFocusedRouteName';

/** Web pages that are lost without a connection: their users wait for it. */
const WEB_ONBOARDING = ['QMBOnboarding', 'QMBScreening'];

/** ms; long enough to see that something happens */
const REFRESH_DELAY = 250;

/** Around either half of the app: says when the phone has lost its connection. */
export const NetworkStatusRoot = observer(function NetworkStatusRoot({
  children,
}: {
  children: ReactNode;
}) {
  const {isConnected} = useTavo();
  const {isOnline, isInternetDown, isServerReachable} = useNetworkState();
  const isWaiting = WEB_ONBOARDING.includes(useFocusedRouteName() ?? '');
  const [refreshing, setRefreshing] = useState(false);
  const {alert, isAlertVisible, toggleAlert, setAlertProps, setAlertAnalyticProps} =
    useAlert(NO_INTERNET_ALERT);
  const {dialog, toggleDialog} = useSupportDialog();

  const refresh = async () => {
    setRefreshing(true);
    await sleep(REFRESH_DELAY);
    // Whatever comes of it: the answer arrives as a new network state.
    await network.refresh().catch(() => {});
    setRefreshing(false);
  };

  const newest = useNewest({refresh});
  useEffect(() => {
    setAlertProps({
      ...NO_INTERNET_ALERT,
      displayName: 'NoInternetAlert',
      isDismissable: !isWaiting,
      contactSupport: !isWaiting,
      onContactSupport: () => toggleDialog(true),
      ...(isWaiting && {
        isCloseIcon: false,
        positiveClickLabel: refreshing ? 'refreshing' : 'refresh',
        onPositiveClick: () => newest.current.refresh(),
      }),
    });
  }, [isWaiting, refreshing]);

  const tellOfLostConnection = useEffectEvent(() => {
    if (!isConnected && isServerReachable) {
      setAlertAnalyticProps({popupName: AnalyticPopups.NO_INTERNET_CONNECTION});
      toggleAlert(true);
    }
  });
  useEffect(() => {
    if (isInternetDown) {
      tellOfLostConnection();
    }
  }, [isInternetDown]);

  useEffect(() => {
    // Not only at the moment of its return: nobody may be left behind an alert that they can't close.
    if (isOnline && isAlertVisible) {
      toggleAlert(false);
    }
  }, [isOnline, isAlertVisible]);

  return (
    <>
      <StandupReminderRootEffect />
      {children}
      {alert}
      {dialog}
    </>
  );
});
