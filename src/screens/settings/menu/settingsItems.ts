import type {Drawing} from '@/components/icons/Drawing';
import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import type {TextKey} from '@/i18n/i18n';

export enum SettingsPages {
  myAccount = 1,
  mySensor = 2,
  help = 3,
  about = 4,
  apps = 5,
  getAdhesive = 6,
  manageSubscription = 7,
}

export enum SubItemsPages {
  sensorInfo = 1,
  sensorSettings = 2,
  sensorHaveNotSet = 3,
  videoGuides = 4,
  faq = 5,
  contactUs = 6,
  home = 7,
  termsConditions = 8,
  privacyPolicy = 9,
  goToVelmoHealth = 10,
  goToQuendal = 11,
  pairNewSensor = 12,
  sensorNotConnected = 13,
  amazonRating = 14,
}

/** An entry of the menu. One without sub-items does something by itself. */
export interface SettingsItemEntry {
  id: SettingsPages;
  title: TextKey;
  icon: Drawing;
  subItems: readonly SubItemsPages[];
  /** The event that a tap sends. */
  analytics: string;
  testIDButton?: string;
  testIDTitle?: string;
  testIDIcon?: string;
  testIDArrowUpIcon?: string;
  testIDArrowDownIcon?: string;
}

export interface SettingsSubItemEntry {
  title: TextKey;
  /** Stands behind the title. */
  subtitle?: TextKey;
  icon?: Drawing;
  /** A button inside the row, which then does nothing itself. */
  innerButtonTitle?: TextKey;
  innerButtonIcon?: Drawing;
  analytics: string;
  settingsSubItemButton?: string;
  settingsSubItemTitle?: string;
  settingsSubItemIcon?: string;
  settingsSubItemInnerButton?: string;
  settingsSubItemInnerTitle?: string;
}

/** In the order of the menu. */
export const SETTINGS_ITEMS: readonly SettingsItemEntry[] = [
  {
    id: SettingsPages.myAccount,
    title: 'settings_my_account',
    icon: IS_ORVELLO ? icons.IconAvatarOrvello : icons.IconAvatar,
    subItems: [],
    analytics: AnalyticEvents.my_account_tapped,
    testIDButton: automationIDs.settingsItemButton1,
    testIDTitle: automationIDs.settingsItemMyAccountTitle,
    testIDIcon: automationIDs.settingsItemAvatarIcon,
  },
  {
    id: SettingsPages.mySensor,
    title: 'settings_my_sensor',
    icon: IS_ORVELLO ? icons.IconMySensorOrvello : icons.IconTavoBlueLarge,
    subItems: [
      SubItemsPages.sensorInfo,
      SubItemsPages.sensorSettings,
      SubItemsPages.sensorHaveNotSet,
      SubItemsPages.pairNewSensor,
      SubItemsPages.sensorNotConnected,
    ],
    analytics: AnalyticEvents.my_sensor_tapped,
    testIDButton: automationIDs.settingsItemButton2,
    testIDTitle: automationIDs.settingsItemMySensorTitle,
    testIDIcon: automationIDs.settingsItemMySensorIcon,
  },
  {
    id: SettingsPages.help,
    title: 'settings_help',
    icon: IS_ORVELLO ? icons.IconHelpCircleOrvello : icons.IconHelp,
    subItems: [SubItemsPages.videoGuides, SubItemsPages.faq, SubItemsPages.contactUs],
    analytics: AnalyticEvents.help_tapped,
    testIDButton: automationIDs.settingsItemButton3,
    testIDTitle: automationIDs.settingsItemHelpTitle,
    testIDIcon: automationIDs.settingsItemHelpIcon,
    testIDArrowUpIcon: automationIDs.settingsItemHelpArrowUpIcon,
    testIDArrowDownIcon: automationIDs.settingsItemHelpArrowDownIcon,
  },
  {
    id: SettingsPages.about,
    title: 'settings_about',
    icon: IS_ORVELLO ? icons.IconInfoCircleOrvello : icons.IconInfo,
    subItems: [
      SubItemsPages.home,
      SubItemsPages.termsConditions,
      SubItemsPages.privacyPolicy,
      SubItemsPages.amazonRating,
    ],
    analytics: AnalyticEvents.about_tapped,
    testIDButton: automationIDs.settingsItemButton4,
    testIDTitle: automationIDs.settingsItemAboutTitle,
    testIDIcon: automationIDs.settingsItemAboutIcon,
    testIDArrowUpIcon: automationIDs.settingsItemAboutArrowUpIcon,
    testIDArrowDownIcon: automationIDs.settingsItemAboutArrowDownIcon,
  },
  {
    id: SettingsPages.apps,
    title: 'settings_apps',
    icon: IS_ORVELLO ? icons.IconRazarEruvad : icons.IconGoTo,
    subItems: [SubItemsPages.goToVelmoHealth, SubItemsPages.goToQuendal],
    analytics: AnalyticEvents.more_velmo_apps,
    testIDButton: automationIDs.settingsItemButton5,
    testIDTitle: automationIDs.settingsItemGoToAppsTitle,
    testIDIcon: automationIDs.settingsItemGoToAppsIcon,
    testIDArrowUpIcon: automationIDs.settingsItemGoToAppsArrowUpIcon,
    testIDArrowDownIcon: automationIDs.settingsItemGoToAppArrowDownIcon,
  },
  {
    id: SettingsPages.getAdhesive,
    title: 'settings_get_adhesive',
    icon: SVG.IconAdhesive,
    subItems: [],
    analytics: AnalyticEvents.get_adhesive,
    testIDButton: automationIDs.settingsItemButton6,
    testIDTitle: automationIDs.settingsItemGoToGetAdhesiveTitle,
    testIDIcon: automationIDs.settingsItemGoToGetAdhesiveIcon,
  },
  {
    id: SettingsPages.manageSubscription,
    title: 'settings_manage_subscription',
    icon: icons.IconManageSubscription,
    subItems: [],
    analytics: AnalyticEvents.manage_subscription,
  },
];

export const SETTINGS_SUB_ITEMS_BY_SETTINGS_ITEM_ID: Readonly<
  Record<SubItemsPages, SettingsSubItemEntry>
> = {
  [SubItemsPages.sensorInfo]: {
    title: 'settings_sensor_info',
    analytics: AnalyticEvents.sensor_info_tapped,
  },
  [SubItemsPages.sensorSettings]: {
    title: 'settings_sensor_settings',
    analytics: AnalyticEvents.sensor_settings_tapped,
  },
  [SubItemsPages.sensorHaveNotSet]: {
    title: 'settings_have_not_set_up_sensor',
    innerButtonTitle: 'lets_pair_title',
    innerButtonIcon: icons.IconTavo,
    analytics: AnalyticEvents.sensor_have_not_set_tapped,
  },
  [SubItemsPages.videoGuides]: {
    title: 'settings_video_guides',
    analytics: AnalyticEvents.video_guides_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemVideoGuidesButton,
    settingsSubItemTitle: automationIDs.settingsSubItemVideoGuidesTitle,
  },
  [SubItemsPages.faq]: {
    title: 'settings_faq',
    analytics: AnalyticEvents.faq_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemFaqButton,
    settingsSubItemTitle: automationIDs.settingsSubItemFaqTitle,
  },
  [SubItemsPages.contactUs]: {
    title: 'settings_contact_us',
    analytics: AnalyticEvents.contact_us_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemContactUsButton,
    settingsSubItemTitle: automationIDs.settingsSubItemContactUsTitle,
  },
  [SubItemsPages.home]: {
    title: 'settings_visit',
    analytics: AnalyticEvents.visit_website_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemVisitButton,
    settingsSubItemTitle: automationIDs.settingsSubItemVisitTitle,
  },
  [SubItemsPages.termsConditions]: {
    title: 'settings_terms_conditions',
    analytics: AnalyticEvents.terms_conditions_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemTermsConditionsButton,
    settingsSubItemTitle: automationIDs.settingsSubItemTermsConditionsTitle,
  },
  [SubItemsPages.privacyPolicy]: {
    title: 'settings_privacy_policy',
    analytics: AnalyticEvents.privacy_policy_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemPrivacyPolicyButton,
    settingsSubItemTitle: automationIDs.settingsSubItemPrivacyPolicyTitle,
  },
  [SubItemsPages.goToVelmoHealth]: {
    title: 'settings_velmo_health_app',
    icon: icons.VelmoHealthAppIcon,
    analytics: AnalyticEvents.go_to_velmo_health_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemVelmoHealthButton,
    settingsSubItemTitle: automationIDs.settingsSubItemVelmoHealthTitle,
    settingsSubItemIcon: automationIDs.settingsSubItemVelmoHealthIcon,
  },
  [SubItemsPages.goToQuendal]: {
    title: 'settings_quendal_app',
    icon: icons.QuendalAppIcon,
    analytics: AnalyticEvents.go_to_quendal_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemQuendalButton,
    settingsSubItemTitle: automationIDs.settingsSubItemQuendalTitle,
    settingsSubItemIcon: automationIDs.settingsSubItemQuendalIcon,
  },
  [SubItemsPages.pairNewSensor]: {
    title: 'sensor_pair_new',
    analytics: AnalyticEvents.pair_new_sensor_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemSensorPairNewSensorButton,
    settingsSubItemTitle: automationIDs.settingsSubItemSensorPairNewSensorTitle,
  },
  [SubItemsPages.sensorNotConnected]: {
    title: 'sensor_not_connected',
    icon: icons.IconWarning,
    innerButtonTitle: 'connect_your_sensor_title',
    analytics: AnalyticEvents.sensor_connect_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemSensorNotConnectedButton,
    settingsSubItemTitle: automationIDs.settingsSubItemSensorNotConnectedTitle,
    settingsSubItemIcon: automationIDs.settingsSubItemSensorNotConnectedIcon,
    settingsSubItemInnerButton: automationIDs.settingsSubItemSensorNotConnectedInnerButton,
    settingsSubItemInnerTitle: automationIDs.settingsSubItemSensorNotConnectedInnerTitle,
  },
  [SubItemsPages.amazonRating]: {
    title: 'settings_rate_us_amazon',
    subtitle: 'settings_rate_us_amazon_subtitle',
    analytics: AnalyticEvents.get_adhesive_tapped,
    settingsSubItemButton: automationIDs.settingsSubItemGetAdhesiveButton,
    settingsSubItemTitle: automationIDs.settingsSubItemGetAdhesiveTitle,
  },
};
