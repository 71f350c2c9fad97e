import {loadAsync} from 'expo-font';
import {startVexa} from '@/assessment';
import {fonts} from '@/assets/fonts';
import {CLEAR_FILESYSTEM_DEFAULT_DAYS} from '@/constants/appConstants';
import {Database} from '@/database/Database';
import {BluetoothService} from '@/device/BluetoothService';
import {changeLanguage} from '@/i18n/i18n';
import {appState} from '@/platform/appState';
import {firebaseAnalytics} from '@/platform/firebaseAnalytics';
import {localNotifications} from '@/platform/localNotifications';
import {Analytics} from '@/services/analytics/Analytics';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {FirebasePNService} from '@/services/firebase/FirebasePNService';
import {Logger} from '@/services/logger/Logger';
import {SentryService} from '@/services/logger/SentryService';
import {UXCAMService} from '@/services/logger/UXCAMService';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {reportMissingServices} from '@/services/reportMissingServices';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';
import {followUser} from '../signedIn/followUser';
import {handleAppStateChange} from './askForTracking';
import {followDisplaySize} from './followDisplaySize';
import {followTimeZone} from './followTimeZone';

let stopFollowingTimeZone = () => {};
let stopFollowingDisplaySize = () => {};
let stopWatchingDays = () => {};
let stopStores = () => {};
let stopAssessment = () => {};
let stopFollowingUser = () => {};
let stopWatchingAppState = () => {};

/** Starts all that goes on while the app is open, in this order. No step waits for the one before. */
export function startApp(store: RootStore): void {
  // Android has the fonts built in. iPhones and the browser load them while the splash plays.
  unawaited('Loading the fonts', loadAsync(fonts));

  reportMissingServices();
  const hasFirebase = firebaseAnalytics.isAvailable;
  Logger.start();
  // Early: analytics events that come before it is open are lost.
  unawaited('Opening the database', Database.openLocalConnection());
  MobileDevice.start();
  if (hasFirebase) {
    unawaited('Applying the remote flags', applyRemoteFlags(store));
  }
  SentryService.start();
  Analytics.start();
  FirebasePNService.start();
  if (hasFirebase) {
    unawaited('Asking for the push permission', FirebasePNService.checkApplicationPermission());
  }
  unawaited('Asking for the notification permission', localNotifications.requestPermission());
  unawaited('Deleting old media', AssetsRepository.clearCache(CLEAR_FILESYSTEM_DEFAULT_DAYS));
  unawaited('Starting Bluetooth', BluetoothService.init());

  stopFollowingTimeZone = followTimeZone();
  stopFollowingDisplaySize = followDisplaySize();
  // Before the others hear of the foreground: their work belongs to the new day then.
  stopWatchingDays = useOnDayChange.start();
  store.start();
  stopStores = store.stop;
  stopAssessment = startVexa();
  stopFollowingUser = followUser(store);
  stopWatchingAppState = appState.subscribe(handleAppStateChange);
}

/** Ends what `startApp` has started, the last first. */
export function shutDownApp(): void {
  stopWatchingAppState();
  stopFollowingUser();
  stopAssessment();
  stopStores();
  stopWatchingDays();
  stopFollowingDisplaySize();
  stopFollowingTimeZone();
  BluetoothService.stop();
  FirebasePNService.stop();
  Analytics.stop();
  SentryService.stop();
  MobileDevice.stop();
  Logger.shutDownProviders();
}

async function applyRemoteFlags({setLanguage}: RootStore): Promise<void> {
  await FirebaseRCService.init();
  const {uxcamEnabled, isLanguageSwitchEnabled} = FirebaseRCService.getFeatureFlags();
  if (uxcamEnabled === true) {
    UXCAMService.init();
  }
  if (isLanguageSwitchEnabled === false) {
    await Promise.all([setLanguage('en'), changeLanguage('en')]);
  }
}
