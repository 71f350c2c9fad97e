import type {ReactElement} from 'react';
import {icons} from '@/components/icons/icons';
import {IS_ORVELLO} from '@/constants/appConstants';
import type {TextKey} from '@/i18n/i18n';
import {AlertTypes} from './AlertTypes';

/** What an alert says and does. Screens take a preset and replace what differs. */
export interface AlertPreset {
  type: AlertTypes;
  /** A catalogue key. */
  title?: TextKey;
  /** A catalogue key, or final text when `subTitleTranslated` is false. */
  subtitle?: string;
  subTitleTranslated?: boolean;
  icon?: ReactElement;
  isCloseIcon?: boolean;
  hasBackdrop?: boolean;
  /** Shows the link to support. */
  contactSupport?: boolean;
  onContactSupport?: () => void;
  /** A catalogue key; "Got it" unless given. */
  positiveClickLabel?: TextKey;
  onPositiveClick?: () => void;
  /** False: only `onPositiveClick` and the link to support lead on; nothing else hides the alert. */
  isDismissable?: boolean;
  displayName?: string;
  modal?: boolean;
  /** The alert was dismissed. */
  onClose?: () => void;
  /** It has left the screen after that, so that something beneath can take the focus. */
  onHidden?: () => void;
}

export const NO_INTERNET_ALERT: AlertPreset = {
  type: AlertTypes.Info,
  title: 'no_internet',
  subtitle: 'check_internet',
  icon: <icons.IconNoInternet />,
  contactSupport: true,
};

export const INCORRECT_LOGIN_ALERT: AlertPreset = {
  type: AlertTypes.Error,
  title: 'incorrect_login',
  subtitle: 'check_login',
  icon: <icons.IconAlertTriangle />,
  contactSupport: IS_ORVELLO,
  positiveClickLabel: 'try_again',
};

export const RESET_PASSWORD_TOKEN_EXPIRED_ALERT: AlertPreset = {
  type: AlertTypes.Error,
  title: 'code_expired',
  subtitle: 'tap_below_start_again',
  icon: <icons.IconAlertTriangle />,
  contactSupport: IS_ORVELLO,
  positiveClickLabel: 'try_again',
};

// Public; the app itself doesn't use it.
export const NO_INTERNET_CONNECTION_ALERT: AlertPreset = {
  type: AlertTypes.Default,
  title: 'no_internet_connection',
  icon: <icons.IconNoInternet />,
  isCloseIcon: false,
  hasBackdrop: true,
};

export const INCORRECT_CODE_ALERT: AlertPreset = {
  type: AlertTypes.Error,
  title: 'code_entered_not_correct',
  subtitle: 'retype_code',
  icon: <icons.IconAlertTriangle />,
  contactSupport: true,
};

export const TOO_MANY_ATTEMPTS_ALERT: AlertPreset = {
  type: AlertTypes.Error,
  title: 'too_many_attempts',
  subtitle: 'try_again_in_hour',
  icon: <icons.IconAlertTriangle />,
  contactSupport: IS_ORVELLO,
};

export const NEW_VERIFICATION_CODE_ALERT: AlertPreset = {
  type: AlertTypes.Success,
  title: 'verification_was_sent',
  subtitle: 'verification_was_sent_subtitle',
  icon: <icons.IconSmsSmartphone />,
  contactSupport: IS_ORVELLO,
};

export const EXPIRED_CODE_ALERT: AlertPreset = {
  type: AlertTypes.Error,
  title: 'code_entered_expired',
  subtitle: 'please_press_retype_code',
  icon: <icons.IconAlertTriangle />,
  contactSupport: IS_ORVELLO,
};
