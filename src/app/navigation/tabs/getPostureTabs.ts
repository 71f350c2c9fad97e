import {checkIfStandupFirmwareUpdateNeeded} from '@/device/firmwareVersion';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {DEFAULT_FEATURE_FLAGS} from '@/services/remoteConfig/remoteConfigDefaults';
import type {TabName} from './tabIcons';

const POSTURE_TABS: readonly TabName[] = ['Home', 'SitStand', 'Stats', 'Discover', 'Support'];

/** The tabs of the posture program, in the order that remote configuration wants. */
export function getPostureTabs(firmware: string | null | undefined): readonly TabName[] {
  const tellsSitting =
    FirebaseRCService.getIsStandSitFeatureActive() === true &&
    (!firmware || !checkIfStandupFirmwareUpdateNeeded(firmware));
  const list = tellsSitting ? 'sequence_standapp' : 'sequence';
  const known = toTabs(FirebaseRCService.getFeatureFlags().PSTTabs?.[list]);
  // The default list, when remote configuration names no tab that exists.
  return known.length > 0 ? known : toTabs(DEFAULT_FEATURE_FLAGS.PSTTabs[list]);
}

const toTabs = (names: readonly string[] = []): readonly TabName[] =>
  [...new Set(names)].flatMap(name => POSTURE_TABS.filter(tab => tab === name));
