import type {RecordKind, WorldRecord} from '../server/records.ts';
import {choice, element, fill} from './dom.ts';
import {formatTime} from './time.ts';

/** The detail comes when somebody opens the record. */
type ListedRecord = Omit<WorldRecord, 'detail'>;

type View = 'requests' | 'logs' | 'analytics';

const KINDS: Record<View, readonly RecordKind[]> = {
  requests: ['request'],
  logs: ['log'],
  analytics: ['event', 'sdk'],
};

let view: View = 'requests';
let records: readonly ListedRecord[] = [];
/** Rows are kept, so that an open one stays open. */
const rows = new Map<string, HTMLElement>();
const list = element('div', {className: 'records'});

/** Numbers begin anew when the simulator restarts. */
const keyOf = ({id, at}: ListedRecord) => `${id} ${at}`;

const isWrong = (note: string) => /^[45]\d\d$|error|critical|no answer|lost/.test(note);

const createRow = ({id, at, title, note}: ListedRecord) => {
  const row = element(
    'details',
    {},
    element(
      'summary',
      {},
      element('span', {className: 'quiet'}, formatTime(at)),
      element('span', {className: 'grow', title}, title),
      element('span', {className: isWrong(note) ? 'wrong' : 'quiet'}, note),
    ),
  );
  row.addEventListener(
    'toggle',
    async () => {
      const record: WorldRecord = await (await fetch(`/control/record?id=${id}`)).json();
      row.append(element('pre', {}, JSON.stringify(record.detail, null, 2)));
    },
    {once: true},
  );
  return row;
};

const showRecords = (): void => {
  const shown = records.filter(({kind}) => KINDS[view].includes(kind));
  const keys = new Set(records.map(keyOf));
  for (const key of rows.keys()) {
    if (!keys.has(key)) {
      rows.delete(key);
    }
  }
  const nodes = shown
    .sort((a, b) => b.id - a.id)
    .map(record => {
      const row = rows.get(keyOf(record)) ?? createRow(record);
      rows.set(keyOf(record), row);
      return row;
    });
  list.replaceChildren(
    ...(nodes.length > 0 ? nodes : [element('p', {className: 'quiet'}, 'Nothing yet')]),
  );
};

export const showTraffic = (): void =>
  fill(
    'traffic',
    'What the app sends',
    choice(
      'What the app sends',
      [
        ['requests', 'Requests'],
        ['logs', 'Logs'],
        ['analytics', 'Analytics'],
      ],
      view,
      chosen => {
        view = chosen;
        showRecords();
      },
    ),
    list,
  );

export const updateTraffic = (newRecords: readonly ListedRecord[]): void => {
  records = newRecords;
  showRecords();
};
