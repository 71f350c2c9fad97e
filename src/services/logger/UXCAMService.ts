import {settings} from '@/platform/settings';
import {uxcam} from '@/platform/uxcam';

/** Starts the recording of sessions. What people type and two personal screens stay unreadable. */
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
  }
}

export const UXCAMService = new UXCAMRecording();
