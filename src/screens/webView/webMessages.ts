import {looseObject, safeParse, string} from 'valibot';

/** What web pages tell the app. */
export enum OnboardingWebCommunication {
  /** The questions before the first training are answered; the sensor comes next. */
  questionnaire_complete = 'questionnaire_complete',
  calibration_start = 'calibration_start',
  /** The posture program, or the posture part of another one, is ready to start. */
  setup_complete = 'setup_complete',
  quit_to_home = 'quit-to-home',
  open_vexa_assessment = 'open_vexa_assessment',
  /** The first steps of the exercise and camera programs are done. */
  vexa_onboarding_done = 'vexa_onboarding_done',
  vexa_myplan_switch = 'vexa_myplan_switch',
  /** An event for the recording of the session only. */
  send_analytic_event_to_uxcam = 'send_analytic_event_to_uxcam',
  session_expired = 'session_expired',
  onboarding_analytics = 'onboarding_analytics',
}

/** What the app tells them. */
export enum OnboardingMobileCommunication {
  calibration_complete = 'calibration_complete',
  calibration_failed = 'calibration_failed',
}

const NamedMessage = looseObject({event: string()});

interface WebMessage {
  name: string;
  /** What came along with the name. */
  content: unknown;
}

/**
 * Pages send a bare name, or JSON that has it as its `event`. Nothing when such JSON can't be read.
 */
export function readWebMessage(text: string): WebMessage | undefined {
  if (!text.includes('"event"')) {
    return {name: text, content: undefined};
  }
  const {success, output} = safeParse(NamedMessage, parseJson(text));
  return success ? {name: output.event, content: output} : undefined;
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
