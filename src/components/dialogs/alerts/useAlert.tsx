import {useEffect, useEffectEvent, useState} from 'react';
import {PopupCloseSource} from '@/constants/analyticPopups';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {sendPopupAnalytics} from '@/services/analytics/controlAnalytics';
import {Alert} from './Alert';
import {AlertTypes} from './AlertTypes';
import type {AlertPreset} from './presets';

interface AlertAnalyticProps {
  screenName?: string;
  popupName?: string;
}

/** One alert of a screen: the screen draws `alert` and says what it shows and when. */
export function useAlert(initialPreset: AlertPreset = {type: AlertTypes.Default}) {
  const [isAlertVisible, setIsAlertVisible] = useState(false);
  const [preset, setAlertProps] = useState(initialPreset);
  const [{screenName, popupName}, setAlertAnalyticProps] = useState<AlertAnalyticProps>({});

  const reportShown = useEffectEvent(() =>
    sendPopupAnalytics({eventName: AnalyticEvents.popup_shown, screenName, popupName}),
  );
  useEffect(() => {
    if (isAlertVisible) {
      reportShown();
    }
  }, [isAlertVisible]);

  const close = (source?: string) => {
    if (preset.isDismissable === false) {
      return;
    }
    setIsAlertVisible(false);
    sendPopupAnalytics({eventName: AnalyticEvents.popup_closed, screenName, popupName, source});
    preset.onClose?.();
  };

  const alert = (
    <Alert
      contactSupport={preset.contactSupport}
      displayName={preset.displayName}
      hasBackdrop={preset.hasBackdrop}
      icon={preset.icon}
      isCloseIcon={preset.isCloseIcon}
      isVisible={isAlertVisible}
      modal={preset.modal}
      onBackdropClose={() => close(PopupCloseSource.GRAY_AREA)}
      onClose={() => close(PopupCloseSource.X)}
      onContactSupport={() => {
        setIsAlertVisible(false);
        preset.onContactSupport?.();
      }}
      onGotIt={() => {
        close();
        preset.onPositiveClick?.();
      }}
      positiveClickLabel={preset.positiveClickLabel}
      subTitleTranslated={preset.subTitleTranslated}
      subtitle={preset.subtitle}
      title={preset.title ?? 'empty'}
      type={preset.type}
    />
  );

  return {
    alert,
    isAlertVisible,
    toggleAlert: setIsAlertVisible,
    setAlertProps,
    setAlertAnalyticProps,
  };
}
