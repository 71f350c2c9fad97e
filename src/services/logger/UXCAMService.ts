import {settings} from '@/platform/settings';
import {uxcam} from '@/platform/uxcam';
import {getCurrentRouteName} from '@/services/navigation/navigationUtils';
import {mapValues} from '@/utils/mapValues';

/** The recording of sessions. What people type and two personal screens stay unreadable. */
export class UXCAMRecording {
  init(): void {
    if (!settings.UXCAM_APP_KEY) {
      return;
    }
    uxcam.optIntoSchematicRecordings();
    uxcam.startWithConfiguration({
      userAppKey: settings.UXCAM_APP_KEY,
      // The navigation root names the screens.
      enableAutomaticScreenNameTagging: false,
      enableImprovedScreenCapture: true,
      occlusions: [
        {type: 'blur', blurRadius: 10, screens: ['OnboardingStack', 'VelmoWebView']},
        {type: 'all text fields'},
      ],
    });
    // On a slow line it starts over an open page. That may be one of the personal ones.
    const screen = getCurrentRouteName();
    if (screen) {
      uxcam.tagScreenName(screen);
    }
  }

  logEvent(name: string, properties: Readonly<Record<string, unknown>> = {}): void {
    uxcam.logEvent(
      name,
      mapValues(properties, value => value?.toString()),
    );
  }
}

export const UXCAMService = new UXCAMRecording();
