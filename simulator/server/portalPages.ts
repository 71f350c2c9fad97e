import type {Language} from './policies.ts';

type Words = Record<Language, string>;

/** One screenful of a page. Its button tells the app something, leads to the next one, or both. */
interface Step {
  title: Words;
  text: Words;
  /** Answers to choose from. Nobody reads them. */
  choices?: readonly Words[];
  button: Words;
  /** It can depend on what the app has told the page. */
  message?: string | ((query: URLSearchParams) => string);
  /** The page goes on when the app has answered with this. */
  awaits?: string;
}

const NEXT: Words = {en: 'Next', es: 'Siguiente'};
const DONE: Words = {en: 'Done', es: 'Listo'};

const SLOUCH_QUESTION: Step = {
  title: {en: 'When do you slouch most?', es: '¿Cuándo te encorvas más?'},
  text: {en: 'Your training will begin there.', es: 'Tu entrenamiento empezará ahí.'},
  choices: [
    {en: 'At my desk', es: 'En el escritorio'},
    {en: 'On the sofa', es: 'En el sofá'},
    {en: 'On the go', es: 'Por la calle'},
  ],
  button: DONE,
  message: 'questionnaire_complete',
};

const CALIBRATION: Step = {
  title: {en: 'Sit up straight', es: 'Siéntate con la espalda recta'},
  text: {
    en: 'Stay like this for a moment, so that your sensor learns what upright means for you.',
    es: 'Quédate así un momento para que tu sensor aprenda cuál es tu postura recta.',
  },
  button: {en: 'Calibrate', es: 'Calibrar'},
  message: 'calibration_start',
  awaits: 'calibration_complete',
};

const READY: Step = {
  title: {en: 'You’re all set', es: 'Todo está listo'},
  text: {
    en: 'Your sensor will buzz softly when you slouch.',
    es: 'Tu sensor vibrará suavemente cuando te encorves.',
  },
  button: {en: 'Start training', es: 'Empezar a entrenar'},
  message: 'setup_complete',
};

const CAMERA_STEP: Step = {
  title: {en: 'Show us how you move', es: 'Muéstranos cómo te mueves'},
  text: {en: 'Your camera will watch you move.', es: 'Tu cámara verá cómo te mueves.'},
  button: {en: 'Start', es: 'Empezar'},
  message: JSON.stringify({event: 'open_vexa_assessment', activityLevel: 'LOW'}),
};

const BACK = {
  button: {en: 'Back to the app', es: 'Volver a la app'},
  message: 'quit-to-home',
};

/** The pages by their path after "/pages/". */
const PAGES: Readonly<Record<string, readonly [Step, ...Step[]]>> = {
  'posture/index': [
    {
      title: {en: 'Feel better with your back upright', es: 'Siéntete mejor con la espalda recta'},
      text: {
        en: 'A few minutes a day are enough to begin with.',
        es: 'Para empezar bastan unos minutos al día.',
      },
      button: NEXT,
    },
    SLOUCH_QUESTION,
  ],
  'posture/calibration': [CALIBRATION, READY],
  'posture-onboarding': [CALIBRATION, READY],
  'camera-onboarding': [
    {
      title: {en: 'Tell us about your body', es: 'Cuéntanos cómo está tu cuerpo'},
      text: {en: 'Where does it hurt most?', es: '¿Dónde te duele más?'},
      choices: [
        {en: 'Back', es: 'Espalda'},
        {en: 'Shoulders', es: 'Hombros'},
        {en: 'Knees', es: 'Rodillas'},
      ],
      button: NEXT,
    },
    CAMERA_STEP,
  ],
  schedule: [
    {
      title: {en: 'Talk to your coach', es: 'Habla con tu coach'},
      text: {en: 'When shall we call you?', es: '¿Cuándo te llamamos?'},
      choices: [
        {en: 'In the morning', es: 'Por la mañana'},
        {en: 'In the afternoon', es: 'Por la tarde'},
      ],
      ...BACK,
    },
  ],
  // The app shows it without a header.
  'velmo/faq': [
    {
      title: {en: 'Questions and answers', es: 'Preguntas y respuestas'},
      text: {
        en: 'How long does a charge last? About five days. The app tells you when it is time.',
        es: '¿Cuánto dura la carga? Unos cinco días. La aplicación te avisa cuando toca cargarlo.',
      },
      ...BACK,
    },
  ],
  reassessment: [
    {
      title: {en: 'Time for a new assessment', es: 'Es hora de una nueva evaluación'},
      text: {en: 'Your camera will watch you move.', es: 'Tu cámara verá cómo te mueves.'},
      button: {en: 'Start', es: 'Empezar'},
      message: query =>
        JSON.stringify({
          event: 'open_vexa_assessment',
          activityLevel: 'HIGH',
          // Either it hurts where it did before, or now it is the knees.
          questionnaireData: {data: [{answer_id: query.get('sameJoint') === 'yes' ? [] : [37]}]},
        }),
    },
  ],
};

/** Each message that the app knows, for trying it out from any of the pages. */
const MESSAGES: readonly (string | {event: string; [key: string]: unknown})[] = [
  'questionnaire_complete',
  'calibration_start',
  'setup_complete',
  'quit-to-home',
  {event: 'open_vexa_assessment', activityLevel: 'LOW'},
  'vexa_onboarding_done',
  'vexa_myplan_switch',
  {
    event: 'send_analytic_event_to_uxcam',
    analyticEventName: 'page_tried',
    properties: {page: 'portal'},
  },
  'session_expired',
  {event: 'onboarding_analytics', metadata: {event: 'page_tried', properties: {page: 'portal'}}},
  'webview://open?link=https%3A%2F%2Fexample.com&title=Help%20Centre',
];

/** Flags in the query of a page that skip its first step. */
const SKIPS = ['questionnaireStart', 'calibrationSkip'];

const FAILURE: Words = {
  en: 'That did not work. Is your sensor on? Try again.',
  es: 'No ha funcionado. ¿Está encendido tu sensor? Inténtalo de nuevo.',
};
const TOOLS: Words = {en: 'For developers', es: 'Para desarrolladores'};

export const escapeMarkup = (text: string): string =>
  text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`);

/** The inside of a page of the web portal; nothing for other sites. */
export function createPortalPage(
  path: string,
  query: URLSearchParams,
  language: Language,
): {title: string; text: string} | undefined {
  const name = path.replace('/pages/', '').replace(/(\.orvello)?\.html$/, '');
  const steps = Object.hasOwn(PAGES, name) ? PAGES[name] : undefined;
  if (!steps) {
    return undefined;
  }
  const first = SKIPS.some(flag => query.get(flag) === 'true') ? 1 : 0;
  const sections = steps.map(
    ({title, text, choices = [], button, message = '', awaits = ''}, index) => `
      <section ${index === first ? '' : 'hidden'}>
        <h1>${title[language]}</h1>
        <p>${text[language]}</p>
        ${choices.map(choice => `<label><input type="radio" name="choice${index}">${choice[language]}</label>`).join('')}
        <p class="failure" role="alert" hidden>${FAILURE[language]}</p>
        <button data-awaits="${awaits}" data-message="${escapeMarkup(typeof message === 'string' ? message : message(query))}">${button[language]}</button>
      </section>`,
  );
  const rows = [...query].map(
    // The session token works like a password.
    ([key, value]) =>
      `<tr><th>${escapeMarkup(key)}</th><td>${key === 'token' ? '••••' : escapeMarkup(value)}</td></tr>`,
  );
  const buttons = MESSAGES.map(message => {
    const text = typeof message === 'string' ? message : JSON.stringify(message);
    const label = typeof message === 'string' ? message.replace(/\?.*/, '') : message.event;
    return `<button data-message="${escapeMarkup(text)}">${label}</button>`;
  });
  return {
    title: steps[0].title[language],
    text: `
      <main>${sections.join('')}</main>
      <details>
        <summary>${TOOLS[language]}</summary>
        <table>${rows.join('')}</table>
        ${buttons.join('')}
        <output></output>
      </details>
      <script type="module" src="/panel/portalPage.ts"></script>`,
  };
}
