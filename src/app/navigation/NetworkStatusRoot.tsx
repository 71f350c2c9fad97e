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

/** Pages that can't be used offline. Their alert stays until the connection is back. */
const WEB_ONBOARDING = ['QMBOnboarding', 'QMBScreening'];

/** ms; long enough to see that something happens */
const REFRESH_DELAY = 250;

/** Wraps the signed-in app or the sign-in pages, and shows an alert when the connection is lost. */
export const NetworkStatusRoot = observer(function NetworkStatusRoot({
  children,
}: {
  children: ReactNode;
}) {
  const {isConnected} = useTavo();
  const {isOnline, isInternetDown, isServerReachable} = useNetworkState();
  const page = useFocusedRouteName() ?? '';
  const isWaiting = WEB_ONBOARDING.includes(page);
  const [refreshing, setRefreshing] = useState(false);
  const {alert, isAlertVisible, toggleAlert, setAlertProps, setAlertAnalyticProps} =
    useAlert(NO_INTERNET_ALERT);
  const {dialog, toggleDialog} = useSupportDialog();

  const refresh = async () => {
    setRefreshing(true);
    await sleep(REFRESH_DELAY);
    // The result arrives as a new network state.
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
    // The filmed assessment says so by itself, and goes on over a short outage.
    if (!isConnected && isServerReachable && page !== 'VexaAssessment') {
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
    // Checked at every change, because some pages' alert can't be closed by the user.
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
