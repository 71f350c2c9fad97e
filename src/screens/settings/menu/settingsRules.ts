/*
 * Decides what the settings menu shows, in three steps from coarse to fine. Whole entries are
 * dropped first, then the sub-items of an entry are narrowed by the user's program, and last each
 * sub-item is checked against the present state of the sensor. The functions keep no state;
 * besides their arguments they depend on IS_ORVELLO and on the feature flags, which are read anew
 * at each check of sensorSettings.
 */
import {IS_ORVELLO} from '@/constants/appConstants';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {type SettingsItemEntry, SettingsPages, SubItemsPages} from './settingsItems';

/** On what the menu's entries for the sensor depend. */
export interface SensorCondition {
  isPaired: boolean;
  isConnected: boolean;
  /** The user's record holds how the sensor is to warn. */
  hasFreestyleSettings: boolean;
}

export const filterSettingsItems = (
  items: readonly SettingsItemEntry[],
  isZNTSensorless: boolean,
  hasManageSubscription: boolean,
): SettingsItemEntry[] =>
  items.filter(({id}) => !shouldHideItem(id, isZNTSensorless, hasManageSubscription));

export function shouldHideItem(
  item: SettingsPages,
  isZNTSensorless: boolean,
  hasManageSubscription: boolean,
): boolean {
  switch (item) {
    case SettingsPages.getAdhesive:
      return !IS_ORVELLO;
    case SettingsPages.mySensor:
      return isZNTSensorless;
    case SettingsPages.manageSubscription:
      return !hasManageSubscription;
    // An entry without a rule is shown, so a new one appears in the menu unless a case is added
    // above.
    default:
      return false;
  }
}

/** The sub-items that the user's program has. */
export function filterSubItems(
  item: SettingsPages,
  subItems: readonly SubItemsPages[],
  hasPostureFeature: boolean,
  isZNTSensorless: boolean,
): readonly SubItemsPages[] {
  // Without the posture feature the sensor entry stays in the menu but has nothing under it.
  if (item === SettingsPages.mySensor) {
    return hasPostureFeature ? subItems : [];
  }
  return item === SettingsPages.help && isZNTSensorless
    ? subItems.filter(subItem => subItem !== SubItemsPages.faq)
    : subItems;
}

/**
 * The sensor's sub-items exclude one another by state: unpaired leaves only sensorHaveNotSet,
 * paired but not connected leaves only sensorNotConnected, and the other three need both. Keep the
 * cases in step, or two contradicting rows appear together.
 */
export function shouldHideSubItem(
  subItem: SubItemsPages,
  {isPaired, isConnected, hasFreestyleSettings}: SensorCondition,
): boolean {
  switch (subItem) {
    case SubItemsPages.sensorInfo:
    case SubItemsPages.pairNewSensor:
      return !isPaired || !isConnected;
    case SubItemsPages.sensorSettings:
      return !isPaired || !isConnected || !canChangeSensor() || !hasFreestyleSettings;
    case SubItemsPages.sensorHaveNotSet:
      return isPaired;
    case SubItemsPages.sensorNotConnected:
      return !isPaired || isConnected;
    case SubItemsPages.videoGuides:
    case SubItemsPages.faq:
      return IS_ORVELLO;
    case SubItemsPages.amazonRating:
      return !IS_ORVELLO;
    default:
      return false;
  }
}

/** Without the switches in remote configuration both count as off. */
function canChangeSensor(): boolean {
  const {isVibrationPatternChangeEnabled, isRangeChangeEnabled} =
    FirebaseRCService.getFeatureFlags().deviceConfig ?? {};
  return Boolean(isVibrationPatternChangeEnabled || isRangeChangeEnabled);
}
