import {toLanguage} from './consents.ts';
import {POLICIES} from './policies.ts';

const STYLE = `
  body {font: 16px/1.6 system-ui, sans-serif; color: #202130; margin: 0; padding: 32px 24px}
  h1 {font-size: 24px; line-height: 1.3}
`;

const escapeMarkup = (text: string): string =>
  text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`);

/** "/pages/velmo/faq" is called "Velmo faq". */
const createTitle = (path: string): string => {
  const words = path.split(/[/-]/).slice(2).filter(Boolean).join(' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

/** Stands in for the web pages that the app shows inside of itself. */
export const createPage = (path: string, locale: string | null): string => {
  const language = toLanguage(locale);
  const policy = POLICIES.find(({category}) => path.includes(category));
  const title = policy?.name[language] ?? createTitle(path);
  const text = policy?.text[language] ?? '<p>A page of the web site opens here.</p>';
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
