import {toLanguage} from './consents.ts';
import {type Language, POLICIES} from './policies.ts';

const STYLE = `
  @font-face {font-family: Gilroy; src: url(/panel/Gilroy-Regular.ttf)}
  @font-face {font-family: Gilroy; font-weight: 600; src: url(/panel/Gilroy-SemiBold.ttf)}
  body {font: 16px/1.6 Gilroy, sans-serif; color: #202130; margin: 0; padding: 32px 24px}
  h1 {font-size: 24px; font-weight: 600; line-height: 1.3}
  button {
    width: 100%; min-height: 56px; margin-top: 24px; border: 0; border-radius: 12px;
    font: inherit; font-weight: 600; color: #fff; background: #202130; cursor: pointer
  }
`;

interface LastStep {
  title: Record<Language, string>;
  /** What the page tells the app when the user has answered everything. */
  message: string;
}

/** Pages that ask new users about themselves. Here they know the answers already. */
const LAST_STEPS: Record<string, LastStep> = {
  '/pages/camera-onboarding': {
    title: {en: 'Tell us about your body', es: 'Cuéntanos cómo está tu cuerpo'},
    message: 'vexa_onboarding_done',
  },
  '/pages/posture-onboarding': {
    title: {en: 'Get ready for posture training', es: 'Prepárate para entrenar tu postura'},
    message: 'setup_complete',
  },
};

const TEXTS = {
  en: {
    site: 'A page of the web site opens here.',
    steps: 'A few questions come here.',
    end: 'Done',
  },
  es: {site: 'Aquí se abre una página web.', steps: 'Aquí van unas preguntas.', end: 'Listo'},
};

const escapeMarkup = (text: string): string =>
  text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`);

/** "/pages/velmo/faq" is called "Velmo faq". */
const createTitle = (path: string): string => {
  const words = path.split(/[/-]/).slice(2).filter(Boolean).join(' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

const createContent = (path: string, language: Language): {title: string; text: string} => {
  const texts = TEXTS[language];
  const lastStep = LAST_STEPS[path];
  if (lastStep) {
    const tellApp = `ReactNativeWebView.postMessage('${lastStep.message}')`;
    return {
      title: lastStep.title[language],
      text: `<p>${texts.steps}</p><button onclick="${tellApp}">${texts.end}</button>`,
    };
  }
  const policy = POLICIES.find(({category}) => path.includes(category));
  return {
    title: policy?.name[language] ?? createTitle(path),
    text: policy?.text[language] ?? `<p>${texts.site}</p>`,
  };
};

/** Stands in for the web pages that the app shows inside of itself. */
export const createPage = (path: string, locale: string | null): string => {
  const language = toLanguage(locale);
  const {title, text} = createContent(path, language);
  return `<!doctype html>
<html lang="${language}">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${escapeMarkup(title)}</title>
    <style>${STYLE}</style>
  </head>
  <body><h1>${escapeMarkup(title)}</h1>${text}</body>
</html>`;
};
