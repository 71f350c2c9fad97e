import type {PhoneSwitches} from '../../src/platform/simulatedPhone.ts';
import type {AppLanguage} from '../../src/utils/languages.ts';

const address = new URLSearchParams(location.search);

export const phoneId = address.get('phone') ?? '1';
export const brand = address.get('brand') ?? 'orvello';

const SWITCHES_KEY = `simulated-phone-${phoneId}`;
/** Where the app of the shown brand remembers its language. */
const LANGUAGE_KEY = `phone-${phoneId}:${brand}:store:APP_LANGUAGE`;
const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

const frame = document.getElementById('phone') as HTMLIFrameElement;

export const readSwitches = (): Partial<PhoneSwitches> =>
  JSON.parse(localStorage.getItem(SWITCHES_KEY) ?? '{}');

/** The phone hears of every change of its switches in the page's storage. */
export const turnSwitches = (changes: Partial<PhoneSwitches>): void =>
  localStorage.setItem(SWITCHES_KEY, JSON.stringify({...readSwitches(), ...changes}));

const showApp = (path: string) =>
  new Promise<void>(resolve => {
    frame.onload = () => resolve();
    frame.src = path;
  });

export const restartApp = (): Promise<void> =>
  showApp(`/phone?${new URLSearchParams({phone: phoneId, brand})}`);

/** The app starts in English, whatever the phone speaks, and remembers what its user chooses. */
export const readLanguage = (): AppLanguage =>
  JSON.parse(localStorage.getItem(LANGUAGE_KEY) ?? '"en"');

/** As if the user had chosen the language for the phone and in the app, which has to offer it. */
export const chooseLanguage = (language: AppLanguage): void => {
  turnSwitches({language: language === 'es' ? 'es-MX' : 'en-US', isLanguageSwitchEnabled: true});
  localStorage.setItem(LANGUAGE_KEY, JSON.stringify(language));
  void restartApp();
};

/** Also tells when the user changes the language in the app. */
export const followLanguage = (onChange: () => void): void =>
  addEventListener('storage', ({key}) => {
    if (key === LANGUAGE_KEY) {
      onChange();
    }
  });

export const showBrand = (chosen: string): void =>
  location.replace(`/?${new URLSearchParams({phone: phoneId, brand: chosen})}`);

/** Phones share the browser's storage, where each has entries of its own. */
export const addressOfPhone = (id: string): string =>
  `/?${new URLSearchParams({phone: id, brand})}`;

const emptyPhone = async (): Promise<void> => {
  await showApp('about:blank');
  for (const key of Object.keys(localStorage)) {
    if (key.startsWith(`phone-${phoneId}:`)) {
      localStorage.removeItem(key);
    }
  }
  // Browsers tell a page only about changes that another one made.
  dispatchEvent(new StorageEvent('storage', {key: LANGUAGE_KEY}));
  const files = (await caches.keys()).filter(name => name.startsWith(`/files/phone-${phoneId}/`));
  await Promise.all(files.map(name => caches.delete(name)));
};

/** Puts a file into the app's documents folder. */
export const putFile = async (name: string, content: string): Promise<void> => {
  const files = `/files/phone-${phoneId}/${brand}`;
  const store = await caches.open(files);
  await store.put(`${files}/simulated-phone/documents/${name}`, new Response(content));
};

/** As new from the shop. */
export const wipePhone = async (): Promise<void> => {
  await emptyPhone();
  await restartApp();
};

/** Leaves what the brand's former app leaves on a phone: the token of whoever used it. */
export const installAfterFormerApp = async (token: string): Promise<void> => {
  await emptyPhone();
  localStorage.setItem(`phone-${phoneId}:${brand}:store:AUTH:TOKEN`, JSON.stringify(token));
  await restartApp();
};

/** ms; time enough for the phone to notice */
const MOMENT = 500;

/** The browser's own button does the same. */
export const pressBack = async (): Promise<void> => {
  turnSwitches({isBackPressed: true});
  await wait(MOMENT);
  turnSwitches({isBackPressed: false});
};

/** Another app hands a link over to the running app. */
export const openLink = async (link: string): Promise<void> => {
  turnSwitches({link});
  await wait(MOMENT);
  turnSwitches({link: ''});
};

/** The app was closed, and a link starts it. */
export const startByLink = async (link: string): Promise<void> => {
  turnSwitches({link});
  await restartApp();
  turnSwitches({link: ''});
};
