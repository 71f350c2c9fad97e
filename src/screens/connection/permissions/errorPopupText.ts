import {BRAND_NAME} from '@/constants/appConstants';
import type {ConnectionRequirementErrorType} from '@/device/bluetoothErrors';
import {type TextKey, t} from '@/i18n/i18n';
import type {PermissionResult} from '@/platform/permissions/types';

/** What the dialog of a requirement says. */
export interface PermissionPopupText {
  /** Translated, as the subtitle is. */
  title: string;
  subtitle: string;
  /** A permission is allowed, what is switched off is turned on. */
  positiveActionTitle: Extract<TextKey, 'allow' | 'turn_on'>;
}

/** The texts for a requirement, by what stands in its way. */
export function getErrorPopupText(
  requirement: ConnectionRequirementErrorType,
): Record<Exclude<PermissionResult, 'granted'>, PermissionPopupText> {
  const createText = (positiveActionTitle: 'allow' | 'turn_on'): PermissionPopupText => ({
    title: t(`${positiveActionTitle}_${requirement}_title`, {brand: BRAND_NAME}),
    subtitle: t(`${positiveActionTitle}_${requirement}_subtitle`, {brand: BRAND_NAME}),
    positiveActionTitle,
  });
  const allow = createText('allow');
  return {blocked: allow, denied: allow, unavailable: createText('turn_on')};
}
