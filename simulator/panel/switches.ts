import type {PhoneSwitches} from '../../src/platform/simulatedPhone.ts';
import {button, buttons, choice, element, fill, named, row} from './dom.ts';
import {
  addressOfPhone,
  brand,
  chooseLanguage,
  openLink,
  phoneId,
  pressBack,
  readLanguage,
  readSwitches,
  restartApp,
  showBrand,
  startByLink,
  turnSwitches,
  wipePhone,
} from './phone.ts';

const SCHEME = 'velmo-msk://';
const PAGES = [
  'home',
  'stats',
  'posture',
  'chat',
  'discover',
  'settings',
  'settings/mysensor',
  'settings/contactus',
  'settings/videoguides',
  'pairandconnect',
  'postureonboarding',
  'vexa/stats',
];

const createLinkRow = () => {
  const link = element('input', {type: 'text', value: `${SCHEME}stats`});
  link.setAttribute('list', 'links');
  link.setAttribute('aria-label', 'Link');
  const pages = PAGES.map(page => element('option', {value: SCHEME + page}));
  return row(
    link,
    element('datalist', {id: 'links'}, ...pages),
    button('Open', () => openLink(link.value)),
    button('Launch', () => startByLink(link.value)),
  );
};

/** What the phones' edges look like, from those that take most of the screen. */
const EDGES: Record<PhoneSwitches['os'], [PhoneSwitches['edges'], string][]> = {
  ios: [
    ['wide', 'Island'],
    ['narrow', 'Notch'],
    ['none', 'Home button'],
  ],
  android: [
    ['wide', 'Button bar'],
    ['narrow', 'Swipe bar'],
    ['none', 'None'],
  ],
};

/** ms for each call */
const SLOW_KEY_STORE = 50;

/** How the phone completes its films; in ms. */
const FILMS = {
  quickly: {recordings: 'work', recordingDelay: 300},
  slowly: {recordings: 'work', recordingDelay: 6000},
  never: {recordings: 'fail', recordingDelay: 300},
} as const;

const readFilms = ({recordings, recordingDelay = 0}: Partial<PhoneSwitches>) => {
  if (recordings === 'fail') {
    return 'never';
  }
  return recordingDelay >= FILMS.slowly.recordingDelay ? 'slowly' : 'quickly';
};

export const showSwitches = (): void => {
  const switches = readSwitches();
  const {
    network = 'online',
    appState = 'active',
    os = 'ios',
    edges = 'wide',
    textSize = 1,
    bluetooth = 'PoweredOn',
    isLocationOn = true,
    isDiskFull = false,
    secureStore = 'works',
    secureStoreDelay = 0,
    lock = 'opens',
    grantsPermissions = true,
    answerDelay = 0,
    camera = 'person',
    isLanguageSwitchEnabled = false,
  } = switches;

  fill(
    'switches',
    `Phone ${phoneId}`,
    named(
      'Brand',
      choice(
        'Brand',
        [
          ['orvello', 'Orvello'],
          ['razareruvad', 'Velmo Kindra'],
        ],
        brand,
        showBrand,
      ),
    ),
    named(
      'Network',
      choice(
        'Network',
        [
          ['online', 'Online'],
          ['slow', 'Slow'],
          ['reachability unknown', 'Unsure'],
          ['offline', 'Offline'],
        ],
        network,
        value => turnSwitches({network: value}),
      ),
    ),
    named(
      'App',
      choice(
        'App',
        [
          ['active', 'In front'],
          ['background', 'In background'],
        ],
        appState,
        value => turnSwitches({appState: value}),
      ),
    ),
    named(
      'System',
      choice(
        'System',
        [
          ['ios', 'iOS'],
          ['android', 'Android'],
        ],
        os,
        value => {
          turnSwitches({os: value});
          void restartApp();
          showSwitches();
        },
      ),
      choice(
        'Language',
        [
          ['en', 'English'],
          ['es', 'Español'],
        ],
        readLanguage(),
        language => {
          chooseLanguage(language);
          showSwitches();
        },
      ),
    ),
    named(
      'Edges',
      choice('Edges', EDGES[os], edges, value => turnSwitches({edges: value})),
    ),
    named(
      'Text size',
      choice(
        'Text size',
        [
          [1, 'Usual'],
          [1.3, 'Large'],
          [2, 'Largest'],
        ],
        textSize,
        value => turnSwitches({textSize: value}),
      ),
    ),
    named(
      'Bluetooth',
      choice(
        'Bluetooth',
        [
          [true, 'On'],
          [false, 'Off'],
        ],
        bluetooth === 'PoweredOn',
        isOn => turnSwitches({bluetooth: isOn ? 'PoweredOn' : 'PoweredOff'}),
      ),
      choice(
        'Location',
        [
          [true, 'Location on'],
          [false, 'Off'],
        ],
        isLocationOn,
        value => turnSwitches({isLocationOn: value}),
      ),
    ),
    named(
      'Disk',
      choice(
        'Disk',
        [
          [false, 'Has room'],
          [true, 'Full'],
        ],
        isDiskFull,
        value => turnSwitches({isDiskFull: value}),
      ),
    ),
    named(
      'Key store',
      choice(
        'Key store',
        [
          ['works', 'Works'],
          ['full', 'Full'],
          ['unreadable', 'Broken'],
        ],
        secureStore,
        value => turnSwitches({secureStore: value}),
      ),
      choice(
        'Speed of the key store',
        [
          [false, 'Fast'],
          [true, 'Slow'],
        ],
        secureStoreDelay > 0,
        isSlow => turnSwitches({secureStoreDelay: isSlow ? SLOW_KEY_STORE : 0}),
      ),
    ),
    named(
      'Camera',
      choice(
        'Camera',
        [
          ['person', 'Sees a person'],
          ['webcam', 'Webcam'],
        ],
        camera,
        value => {
          turnSwitches({camera: value});
          void restartApp();
        },
      ),
    ),
    named(
      'Films',
      choice(
        'Films',
        [
          ['quickly', 'Ready soon'],
          ['slowly', 'Late'],
          ['never', 'Fail'],
        ],
        readFilms(switches),
        speed => turnSwitches(FILMS[speed]),
      ),
    ),
    named(
      'Screen lock',
      choice(
        'Screen lock',
        [
          ['opens', 'Opens'],
          ['stays shut', 'Stays shut'],
          ['none', 'None'],
        ],
        lock,
        value => turnSwitches({lock: value}),
      ),
    ),
    named(
      'Permissions',
      choice(
        'Permissions',
        [
          [true, 'Granted'],
          [false, 'Refused'],
        ],
        grantsPermissions,
        value => turnSwitches({grantsPermissions: value}),
      ),
    ),
    named(
      'Answers',
      choice(
        'Answers to the system’s questions',
        [
          [0, 'At once'],
          [5000, 'After 5 s'],
        ],
        answerDelay,
        value => turnSwitches({answerDelay: value}),
      ),
    ),
    named(
      'Languages',
      choice(
        'Languages',
        [
          [false, 'Only English'],
          [true, 'The user’s choice'],
        ],
        isLanguageSwitchEnabled,
        value => {
          turnSwitches({isLanguageSwitchEnabled: value});
          void restartApp();
        },
      ),
    ),
    createLinkRow(),
    buttons(
      button('Back', pressBack),
      button('Restart app', restartApp),
      button('Wipe phone', wipePhone),
      button('Second phone', () => {
        const other = phoneId === '1' ? '2' : '1';
        open(addressOfPhone(other), `phone-${other}`);
      }),
    ),
  );
};
