import {settings} from '@/platform/settings';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {getFullUrl} from './getFullUrl';
import {handleExternalLink, isPage} from './linkPolicy';

const own = `${settings.WEB_PORTAL_URL}/plan`;

test.each([
  [own, `${own}?token=secret&lang=es`],
  [`${own}?a=1`, `${own}?a=1&token=secret&lang=es`],
  ['https://elsewhere.example/plan', 'https://elsewhere.example/plan?lang=es'],
  [`${own.replace('://', '://elsewhere.example/')}`, expect.not.stringContaining('secret')],
])('the page %s opens as %s', (url, address) => {
  expect(getFullUrl(url, {token: 'secret', parameters: {lang: 'es'}})).toEqual(address);
});

test.each([
  ['mailto:ana@example.com', false, 'mailto:ana@example.com'],
  ['tel:+34600000000', false, 'telprompt:+34600000000'],
  ['https://elsewhere.example', true, 'https://elsewhere.example'],
  ['https://elsewhere.example', false, ''],
  ['about:blank', true, ''],
  ['ftp://elsewhere.example', false, ''],
])(
  'the link %s (in a document: %p) opens outside the app: "%s"',
  async (link, isDocument, opened) => {
    simulatedPhone.reset();
    expect(handleExternalLink(link, isDocument)).toBe(opened !== '');
    await Promise.resolve();
    expect(simulatedPhone.switches.openedLink).toBe(opened);
  },
);

test.each(['file:///etc/passwd', 'javascript:alert(1)', 'intent://x', ''])(
  'the address "%s" is no page',
  address => expect(isPage(address)).toBe(false),
);
