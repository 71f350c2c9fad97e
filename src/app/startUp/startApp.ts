import {CLEAR_FILESYSTEM_DEFAULT_DAYS} from '@/constants/appConstants';
import {BluetoothService} from '@/device/BluetoothService';
import {changeLanguage} from '@/i18n/i18n';
import {splashScreen} from '@/platform/splashScreen';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {FirebasePNService} from '@/services/firebase/FirebasePNService';
import {Logger} from '@/services/logger/Logger';
import {SentryService} from '@/services/logger/SentryService';
import {UXCAMService} from '@/services/logger/UXCAMService';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import type {AppLanguage} from '@/utils/languages';
import {unawaited} from '@/utils/unawaited';

type SetLanguage = (language: AppLanguage) => Promise<void>;

/** What every start does, whoever is signed in. No step waits for the one before it. */
export function startApp(setLanguage: SetLanguage): void {
  splashScreen.hide();
  unawaited('Remote flags', applyRemoteFlags(setLanguage));
  unawaited('Crash reporting', SentryService.init());
  unawaited('Push permission', FirebasePNService.checkApplicationPermission());
  unawaited('Old media', AssetsRepository.clearCache(CLEAR_FILESYSTEM_DEFAULT_DAYS));
  unawaited('Bluetooth', BluetoothService.init());
}

export function shutDownApp(): void {
  Logger.shutDownProviders();
}

async function applyRemoteFlags(setLanguage: SetLanguage): Promise<void> {
  await FirebaseRCService.init();
  const {uxcamEnabled, isLanguageSwitchEnabled} = FirebaseRCService.getFeatureFlags();
  if (uxcamEnabled === true) {
    unawaited('Session recording', UXCAMService.init());
  }
  if (isLanguageSwitchEnabled === false) {
    await Promise.all([setLanguage('en'), changeLanguage('en')]);
  }
}
