import {toLanguage} from './consents.ts';
import {type Language, POLICIES} from './policies.ts';
import {createPortalPage, escapeMarkup} from './portalPages.ts';

const STYLE = `
  @font-face {font-family: Gilroy; src: url(/panel/Gilroy-Regular.ttf)}
  @font-face {font-family: Gilroy; font-weight: 600; src: url(/panel/Gilroy-SemiBold.ttf)}
  body {font: 16px/1.6 Gilroy, sans-serif; color: #202130; margin: 0; padding: 32px 24px}
  h1 {font-size: 24px; font-weight: 600; line-height: 1.3}
  h2 {margin: 28px 0 0; font-size: 17px; font-weight: 600}
  h2 + p {margin-top: 4px}
  button {
    width: 100%; min-height: 56px; margin-top: 24px; border: 0; border-radius: 12px;
    font: inherit; font-weight: 600; color: #fff; background: var(--brand); cursor: pointer
  }
  button:disabled {opacity: .4}
  label {
    display: flex; align-items: center; gap: 12px; min-height: 56px; margin-top: 12px; padding: 0 16px;
    border: 1px solid #e5e9ec; border-radius: 12px; cursor: pointer
  }
  label:has(:checked) {border-color: var(--brand)}
  input {accent-color: var(--brand)}
  .failure {color: #c22d1c}
  details {margin-top: 48px; font-size: 14px; color: #5b5c6b}
  summary {cursor: pointer}
  details button {
    width: auto; min-height: 36px; margin: 8px 8px 0 0; padding: 0 12px; font-size: 13px;
    color: #202130; background: #eeeef2
  }
  th {padding-right: 12px; text-align: left; font-weight: 600}
  td {word-break: break-all}
`;

/** What the Support tab shows. */
const HELP = {
  category: 'help',
  name: {en: 'How can we help?', es: '¿En qué podemos ayudarte?'},
  text: {
    en: `
      <h2>Where does the sensor go?</h2>
      <p>Between your shoulder blades, a hand’s breadth below your neck.</p>
      <h2>How long does a charge last?</h2>
      <p>About five days. The app tells you when it is time.</p>
      <h2>Why does my goal grow?</h2>
      <p>Each day that meets your goal makes you a little stronger, and the next goal a little higher.</p>`,
    es: `
      <h2>¿Dónde se coloca el sensor?</h2>
      <p>Entre los omóplatos, un palmo por debajo del cuello.</p>
      <h2>¿Cuánto dura la carga?</h2>
      <p>Unos cinco días. La aplicación te avisa cuando toca cargarlo.</p>
      <h2>¿Por qué sube mi meta?</h2>
      <p>Cada día que cumples tu meta te hace un poco más fuerte, y la siguiente sube un poco.</p>`,
  },
};

const SITE = {
  en: 'Everything about your sensor, and what goes with it.',
  es: 'Todo sobre tu sensor y lo que lo acompaña.',
};

/** "/pages/orvello/products/orvello-adhesives" is called "Orvello products adhesives". */
const createTitle = (path: string): string => {
  const words = [...new Set(path.split(/[/-]/).slice(2).filter(Boolean))].join(' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

const createSitePage = (path: string, language: Language) => {
  const page = [...POLICIES, HELP].find(({category}) => path.includes(category));
  const title = page?.name[language] ?? createTitle(path);
  const text = page?.text[language] ?? `<p>${SITE[language]}</p>`;
  return {title, text: `<h1>${escapeMarkup(title)}</h1>${text}`};
};

/** Some pages begin at the top of the screen, and are told how much the status bar covers of them. */
const readStatusBarHeight = (query: URLSearchParams): string => {
  const height = query.get('statusBarHeight') ?? '';
  return /^[\d.]+px$/.test(height) ? height : '0px';
};

/** Of the app's buttons. */
const readBrandColor = (query: URLSearchParams): string =>
  query.get('brand') === 'orvello' ? '#07cb79' : '#f57c00';

/** Stands in for the web pages that the app shows inside of itself. */
export const createPage = (path: string, query: URLSearchParams, locale: string | null): string => {
  const language = toLanguage(locale);
  const {title, text} = createPortalPage(path, query, language) ?? createSitePage(path, language);
  return `<!doctype html>
<html lang="${language}">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${escapeMarkup(title)}</title>
    <style>${STYLE}</style>
  </head>
  <body style="--brand: ${readBrandColor(query)}; padding-top: calc(32px + ${readStatusBarHeight(query)})">${text}</body>
</html>`;
};
