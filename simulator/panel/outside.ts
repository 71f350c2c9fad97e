import {element, fill, named} from './dom.ts';

// Stands in for the phone's other apps: shows what the app has handed over to them.
const link = new URLSearchParams(location.search).get('link') ?? '';
const [target = '', query] = link.split('?');
const [scheme = '', address = ''] = target.split(/:(.*)/);

const TITLES: Record<string, string> = {mailto: 'New message', tel: 'Call', telprompt: 'Call'};

const fields = [...new URLSearchParams(query?.replaceAll('+', '%2B'))].map(([name, value]) =>
  element('pre', {title: name, textContent: value}),
);
fill(
  'link',
  TITLES[scheme] ?? scheme,
  named('To', element('span', {textContent: decodeURIComponent(address)})),
  ...fields,
);
