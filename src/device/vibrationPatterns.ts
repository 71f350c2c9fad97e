import type {TextKey} from '@/i18n';
import {TAVO_NAMES} from './gattProfile';
import {
  DefVibPattern,
  VibrationPattern,
  VibrationPatternDemo,
  VibrationStrength,
} from './sensorCodes';

export interface VibrationPatternType {
  id: string;
  title: TextKey;
  /** What has the sensor play it. */
  demo: VibrationPatternDemo;
  value: VibrationPattern;
}

const MEDIUM: VibrationPatternType = {
  id: 'medium',
  title: 'vibration_pattern_medium',
  demo: VibrationPatternDemo.MEDIUM,
  value: VibrationPattern.MEDIUM,
};
const KNOCK: VibrationPatternType = {
  id: 'knock-knock',
  title: 'vibration_pattern_knock_knock',
  demo: VibrationPatternDemo.KNOCK,
  value: VibrationPattern.KNOCK,
};

// In the order of the screens.
export const TAVOS_VIBRATION_PATTERNS: readonly VibrationPatternType[] = [
  {
    id: 'short',
    title: 'vibration_pattern_short',
    demo: VibrationPatternDemo.SHORT,
    value: VibrationPattern.SHORT,
  },
  MEDIUM,
  {
    id: 'long',
    title: 'vibration_pattern_long',
    demo: VibrationPatternDemo.LONG,
    value: VibrationPattern.LONG,
  },
];
export const TAVO2_VIBRATION_PATTERNS: readonly VibrationPatternType[] = [
  ...TAVOS_VIBRATION_PATTERNS,
  KNOCK,
  {
    id: 'rampup',
    title: 'vibration_pattern_rampup',
    demo: VibrationPatternDemo.RUMPUP,
    value: VibrationPattern.RUMPUP,
  },
  {
    id: 'tuk-tuk',
    title: 'vibration_pattern_tuk_tuk',
    demo: VibrationPatternDemo.TUK_TUK,
    value: VibrationPattern.TUK_TUK,
  },
  {
    id: 'ecstatic',
    title: 'vibration_pattern_ecstatic',
    demo: VibrationPatternDemo.ECSTATIC,
    value: VibrationPattern.ECSTATIC,
  },
  {
    id: 'heartbeat',
    title: 'vibration_pattern_heartbeat',
    demo: VibrationPatternDemo.HEARTBEAT,
    value: VibrationPattern.HEARTBEAT,
  },
  {
    id: 'muzzle',
    title: 'vibration_pattern_muzzle',
    demo: VibrationPatternDemo.MUZZLE,
    value: VibrationPattern.MUZZLE,
  },
];

export const VIBRATION_STRENGTH_TYPES = {
  gentle: {id: 'gentle', value: VibrationStrength.GENTLE, title: 'vibration_strength_gentle'},
  medium: {id: 'medium', value: VibrationStrength.MEDIUM, title: 'vibration_strength_medium'},
  strong: {id: 'strong', value: VibrationStrength.STRONG, title: 'vibration_strength_strong'},
} as const;
export type VibrationStrengthType =
  (typeof VIBRATION_STRENGTH_TYPES)[keyof typeof VIBRATION_STRENGTH_TYPES];

const isTavoS = (deviceName?: string): boolean => deviceName === TAVO_NAMES.TAVOS;

export const getAvailableDeviceVibrationPatterns = (
  deviceName?: string,
): readonly VibrationPatternType[] =>
  isTavoS(deviceName) ? TAVOS_VIBRATION_PATTERNS : TAVO2_VIBRATION_PATTERNS;

// Public; the app itself doesn't use it.
export const getDefaultDeviceVibrationPattern = (deviceName?: string): VibrationPattern =>
  isTavoS(deviceName) ? DefVibPattern.TAVOS_DEFAULT : DefVibPattern.TAVO2_DEFAULT;

/** The model's default when it doesn't offer the pattern. */
export const getVibrationPattern = (deviceName?: string, value?: number): VibrationPatternType =>
  getAvailableDeviceVibrationPatterns(deviceName).find(pattern => pattern.value === value) ??
  (isTavoS(deviceName) ? MEDIUM : KNOCK);

// Public; the app itself doesn't use it.
export const getUserVibrationStrengthType = (value?: number): VibrationStrengthType | undefined =>
  Object.values(VIBRATION_STRENGTH_TYPES).find(type => type.value === value);
