import type {SensorFault} from '../sensor/SensorFaults.ts';
import type {SensorSwitches} from '../sensor/SimulatedSensor.ts';
import type {SensorState} from '../server/sensorRoutes.ts';
import {button, buttons, choice, element, fill, named, row, select} from './dom.ts';
import {putFile} from './phone.ts';
import {formatTime} from './time.ts';

/** Its position in the error report. */
const MEMORY_FULL = 2;

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

const FAST_PACE = 10;

const TIMES: readonly (readonly [string, number])[] = [
  ['10 minutes', 10 * MINUTE],
  ['An hour', HOUR],
  ['A day', 24 * HOUR],
];

const RAISES: readonly (readonly [string, object])[] = [
  ['raises an arm', {}],
  ['raises it ten times', {times: 10}],
  ['raises it halfway', {degrees: 45}],
  ['raises it too fast', {seconds: 0.3}],
  ['raises and holds it', {heldSeconds: 5}],
  ['opens the chest five times', {times: 5, degrees: 20, heldSeconds: 4}],
  ['lifts a knee eight times', {times: 8, degrees: 50}],
  ['rounds the back six times', {times: 6, degrees: 35}],
  ['lifts the hips eight times', {times: 8, degrees: 35, heldSeconds: 3}],
  ['stretches a leg six times', {times: 6, degrees: 60, heldSeconds: 3}],
];

const FAULTS: readonly (readonly [string, SensorFault])[] = [
  ['refuses the next write', {effect: 'refuse', exchange: 'write'}],
  ['refuses the third read', {effect: 'refuse', exchange: 'read', after: 2}],
  ['refuses all reads', {effect: 'refuse', exchange: 'read', isLasting: true}],
  ['answers the next write after 5 s', {effect: 'delay', exchange: 'write'}],
  ['never answers the next read', {effect: 'never answer', exchange: 'read'}],
  ['is gone after ten reads', {effect: 'drop the link', exchange: 'read', after: 9}],
  [
    'is gone in the middle of its data',
    {effect: 'drop the link', characteristic: 'baa4', after: 5},
  ],
  ['ends its live intervals', {effect: 'fall silent', characteristic: 'baa5'}],
  ['sends half a packet of its data', {effect: 'halve', characteristic: 'baa4', after: 1}],
  ['is gone while it takes firmware', {effect: 'drop the link', characteristic: 'f002', after: 50}],
];

let sensors: readonly SensorState[] = [];
let shownId = '';

const order = (path: string, body: object = {}, method = 'POST') =>
  fetch(`/control/${path}`, {method, body: JSON.stringify(body)});

const orderFromSensor = (what: string, body?: object, method?: string) =>
  order(`sensor/${what}?${new URLSearchParams({id: shownId})}`, body, method);

const turn = (changes: Partial<SensorSwitches>) => orderFromSensor('turn', changes);

/** The app expects the maker's images in its documents folder. */
const bringFirmware = async () => {
  const images: Record<string, string> = await (await fetch('/control/firmware-images')).json();
  await Promise.all(Object.entries(images).map(([name, image]) => putFile(name, image)));
};

const describe = ({name, firmware, isConnected, switches}: SensorState): string => {
  const {isOn, place, isTaken} = switches;
  const state = isConnected
    ? 'connected'
    : isOn && place === 'near' && !isTaken
      ? 'waits for a phone'
      : 'out of reach';
  return `${name}, ${firmware}, ${state}`;
};

const createSwitches = ({switches, faults}: SensorState): Node[] => {
  const {place, isOn, isTaken, battery, charger, posture, activity, errors} = switches;
  return [
    named(
      'Place',
      choice(
        'Place',
        [
          ['near', 'Near'],
          ['away', 'Away'],
        ],
        place,
        value => turn({place: value}),
      ),
      choice(
        'Power',
        [
          [true, 'On'],
          [false, 'Off'],
        ],
        isOn,
        value => turn({isOn: value}),
      ),
    ),
    named(
      'Phone',
      choice(
        'Phone',
        [
          [false, 'Free'],
          [true, "Taken by another's phone"],
        ],
        isTaken,
        value => turn({isTaken: value}),
      ),
    ),
    named(
      'Battery',
      choice(
        'Battery',
        [
          ['5', '5 %'],
          ['80', '80 %'],
        ],
        String(battery),
        value => turn({battery: Number(value)}),
      ),
      choice(
        'Charger',
        [
          ['none', 'Worn'],
          ['charging', 'Charging'],
        ],
        charger === 'none' ? 'none' : 'charging',
        value => turn({charger: value}),
      ),
    ),
    named(
      'Wearer',
      choice(
        'Posture',
        [
          ['upright', 'Upright'],
          ['slouching', 'Slouches'],
        ],
        posture === 'upright' ? 'upright' : 'slouching',
        value => turn({posture: value}),
      ),
      choice(
        'Activity',
        [
          ['sitting', 'Sits'],
          ['walking', 'Walks'],
        ],
        activity,
        value => turn({activity: value}),
      ),
    ),
    named(
      'Memory',
      choice(
        'Memory',
        [
          [false, 'Has room'],
          [true, 'Reports that it is full'],
        ],
        errors.includes(MEMORY_FULL),
        isFull => turn({errors: isFull ? [MEMORY_FULL] : []}),
      ),
    ),
    select('The wearer…', RAISES, raise => orderFromSensor('raise', raise)),
    select('The sensor…', FAULTS, fault => orderFromSensor('faults', fault)),
    ...(faults.length > 0
      ? [button(`End ${faults.length} faults`, () => orderFromSensor('faults', {}, 'DELETE'))]
      : []),
  ];
};

const switches = element('div', {className: 'sensor'});
const log = element('div', {className: 'records'});

let shownSwitches = '';

const showSensor = (): void => {
  const sensor = sensors.find(({id}) => id === shownId) ?? sensors[0];
  if (!sensor) {
    return;
  }
  shownId = sensor.id;
  const {log: entries, ...state} = sensor;
  // Controls are made anew only when something has changed: one of them may be in use.
  if (JSON.stringify(state) !== shownSwitches) {
    shownSwitches = JSON.stringify(state);
    switches.replaceChildren(
      choice(
        'Sensor',
        sensors.map(({id}, index) => [id, `Sensor ${index + 1}`] as const),
        shownId,
        id => {
          shownId = id;
          showSensor();
        },
      ),
      element('p', {className: 'quiet'}, describe(sensor)),
      ...createSwitches(sensor),
    );
  }
  log.replaceChildren(
    ...entries.map(({at, title, note, bytes}) =>
      element(
        'div',
        {className: 'entry', title: bytes},
        element('span', {className: 'quiet'}, formatTime(at)),
        element('span', {className: title.startsWith('fault') ? 'wrong' : ''}, title),
        element('span', {className: 'quiet grow'}, note),
      ),
    ),
  );
};

export const updateSensors = (states: readonly SensorState[]): void => {
  sensors = states;
  showSensor();
};

const pace = row();

export const updatePace = (current: number): void =>
  pace.replaceChildren(
    element('span', {className: 'name'}, 'Time'),
    choice(
      'Time',
      [
        [false, 'Passes normally'],
        [true, `${FAST_PACE} times faster`],
      ],
      current > 1,
      isFast => order('pace', {pace: isFast ? FAST_PACE : 1}),
    ),
  );

export const showSensors = (): void =>
  fill(
    'sensors',
    'Sensors',
    switches,
    log,
    pace,
    buttons(
      ...TIMES.map(([text, ms]) => button(`${text} later`, () => order('time', {ms}))),
      button('Bring firmware', bringFirmware),
    ),
  );
