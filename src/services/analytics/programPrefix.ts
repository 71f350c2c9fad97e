import {FeatureType} from '@/constants/userConstants';

/** What stands before an event's name, by the user's program. */
export const AnalyticPrefixes = {
  POSTURE_STAND_ALONE: 'qmb_',
  MSK_AND_POSTURE: 'mps_',
  MSK: '',
  ZNT: '',
} as const;

const prefixes: Record<FeatureType, string> = {
  [FeatureType.MSK_AND_POS]: AnalyticPrefixes.MSK_AND_POSTURE,
  [FeatureType.POS]: AnalyticPrefixes.POSTURE_STAND_ALONE,
  [FeatureType.MSK]: AnalyticPrefixes.MSK,
  [FeatureType.ZNT]: AnalyticPrefixes.ZNT,
};

export const getPrefix = (feature: FeatureType): string => prefixes[feature];

/** The prefix as the app's web pages expect it. */
export const getAnalyticsPrefixForWeb = (feature: FeatureType): string =>
  getPrefix(feature).replaceAll('_', '');

/** The word by which the app's web pages know the program. */
export const getFeatureForWeb = (feature: FeatureType): string =>
  feature === FeatureType.ZNT ? 'znt' : getAnalyticsPrefixForWeb(feature);
