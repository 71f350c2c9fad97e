import {useState} from 'react';
import {PopupCloseSource} from '@/constants/analyticPopups';
import {useDialog} from '../useDialog';
import {Alert} from './Alert';
import {AlertTypes} from './AlertTypes';
import type {AlertPreset} from './presets';

interface AlertAnalyticProps {
  screenName?: string;
  popupName?: string;
}

/** One alert of a screen: the screen draws `alert` and says what it shows and when. */
export function useAlert(initialPreset: AlertPreset = {type: AlertTypes.Default}) {
  const [preset, setAlertProps] = useState(initialPreset);
  const [popup, setAlertAnalyticProps] = useState<AlertAnalyticProps>({});
  const {isVisible, hide, toggle, sheet} = useDialog({popup});

  const close = async (source?: string) => {
    if (preset.isDismissable === false) {
      return;
    }
    const hidden = hide({source});
    preset.onClose?.();
    await hidden;
    preset.onHidden?.();
  };

  const alert = (
    <Alert
      {...sheet}
      contactSupport={preset.contactSupport}
      displayName={preset.displayName}
      hasBackdrop={preset.hasBackdrop}
      icon={preset.icon}
      isCloseIcon={preset.isCloseIcon}
      modal={preset.modal}
      onBackdropClose={() => close(PopupCloseSource.GRAY_AREA)}
      onClose={() => close(PopupCloseSource.X)}
      onContactSupport={async () => {
        await hide();
        preset.onContactSupport?.();
      }}
      onGotIt={() => {
        void close();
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
    isAlertVisible: isVisible,
    toggleAlert: toggle,
    setAlertProps,
    setAlertAnalyticProps,
  };
}
