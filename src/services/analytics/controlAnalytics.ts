import {AnalyticProperties} from '@/constants/analyticProperties';
import {ElementEventTypes} from '@/constants/analyticValues';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {exists, i18n} from '@/i18n/i18n';
import {analyticsText} from '@/utils/analyticsText';
import {Analytics} from './Analytics';
import type {AnalyticsProperties} from './types';

/** What a button or a pressable text says about itself beyond its label. */
export interface ControlAnalyticsProps {
  /** Reported in place of the current screen. */
  screen?: string;
  /** An event name in place of the one made from the label. */
  type?: string | null;
  extraProperties?: AnalyticsProperties;
}

export interface PopupAnalyticsParams {
  eventName: string;
  screenName?: string;
  popupName?: string;
  /** How the popup was closed. */
  source?: string;
  buttonText?: string;
  errorType?: string;
  bluetoothState?: string;
}

/** The English text, whatever language the app shows; the key itself when it has none. */
const englishText = (key: string): string => i18n.t(key, {lng: 'en'});

const tappedEvent = (text: string): string => `${analyticsText(text)}_tapped`;

/** Throws when the label is neither a known key nor marked as not translated. */
export function sendButtonAnalyticEvent(
  key: string,
  type: string,
  analyticsProps: ControlAnalyticsProps = {},
  isNotTranslated = false,
): void {
  if (!isNotTranslated && !exists(key)) {
    throw new Error(`Dictionary: No such key - ${key}`);
  }
  const label = isNotTranslated ? key : englishText(key);
  void Analytics.sendEvent(analyticsProps.type ?? tappedEvent(label), {
    [AnalyticProperties.elementType]: ElementEventTypes.button,
    [AnalyticProperties.button_type]: type,
    [AnalyticProperties.screenName]: analyticsProps.screen,
    ...analyticsProps.extraProperties,
  });
}

export function sendHyperlinkAnalyticEvent(
  key: string,
  analyticsProps: ControlAnalyticsProps = {},
): void {
  void Analytics.sendEvent(analyticsProps.type ?? tappedEvent(englishText(key)), {
    [AnalyticProperties.elementType]: ElementEventTypes.hyperlink,
    [AnalyticProperties.screenName]: analyticsProps.screen,
  });
}

export function sendFormValidationAnalyticEvent(
  errorField: string,
  errorText: string,
  screenName?: string,
): void {
  void Analytics.sendEvent(AnalyticEvents.form_validation_error, {
    [AnalyticProperties.errorField]: errorField,
    [AnalyticProperties.errorText]: errorText,
    [AnalyticProperties.screenName]: screenName,
  });
}

export function sendPasswordAnalyticEvent(type: string, screenName?: string): void {
  void Analytics.sendEvent(`password_${tappedEvent(type)}`, {
    [AnalyticProperties.elementType]: ElementEventTypes.passwordVisiblity,
    [AnalyticProperties.screenName]: screenName,
  });
}

export function sendNavigationControlsAnalyticEvent(type: string, screenName?: string): void {
  void Analytics.sendEvent(tappedEvent(type), {
    [AnalyticProperties.elementType]: ElementEventTypes.navigationControls,
    [AnalyticProperties.screenName]: screenName,
  });
}

/** `state`: true when the dialog has appeared, false when it has gone. */
export function sendModalAnalyticEvent(
  name: string,
  state: boolean,
  screenName?: string,
  additionalData?: AnalyticsProperties,
): void {
  void Analytics.sendEvent(state ? AnalyticEvents.popup_shown : AnalyticEvents.popup_closed, {
    [AnalyticProperties.popupName]: englishText(name),
    [AnalyticProperties.elementType]: ElementEventTypes.modal,
    [AnalyticProperties.screenName]: screenName,
    ...additionalData,
  });
}

export function sendApiAnalyticEvent(
  type: string,
  responseType: string,
  errorText?: string,
  screenName?: string,
): void {
  void Analytics.sendEvent(type, {
    [AnalyticProperties.responseText]: responseType,
    [AnalyticProperties.errorText]: errorText,
    [AnalyticProperties.screenName]: screenName,
  });
}

export function sendPopupAnalytics({eventName, ...properties}: PopupAnalyticsParams): void {
  void Analytics.sendEvent(eventName, properties);
}

export function setAnalyticsAttribute(key: string, value: string): void {
  void Analytics.setAttribute(key, value);
}
