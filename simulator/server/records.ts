import {isFields, toFields, toList} from './http.ts';

export type RecordKind = 'request' | 'log' | 'event' | 'sdk';

/** One thing that the app sent, as the control panel lists it. */
export interface WorldRecord {
  id: number;
  /** ms */
  at: number;
  kind: RecordKind;
  title: string;
  /** A status, a severity or a destination. */
  note: string;
  detail: unknown;
}

const KEPT_RECORDS = 500;
const SEVERITIES = ['', 'debug', 'verbose', 'info', 'warning', 'error', 'critical'];

/** Hidden in requests to the backend alone: a secret that leaks to another service must be seen. */
const SECRETS = /^(password|jwt|token|accessToken|firebaseToken|firebase_token)$/;

const withoutSecrets = (detail: unknown): unknown =>
  detail === undefined
    ? undefined
    : JSON.parse(
        JSON.stringify(detail, (name, value) =>
          SECRETS.test(name) && typeof value === 'string' ? '•••' : value,
        ),
      );

const parse = (text: unknown): unknown => {
  try {
    return JSON.parse(String(text));
  } catch {
    return text;
  }
};

/** The newest of everything that the app sent to the simulated world. */
export class Records {
  /** Newest first. */
  list: WorldRecord[] = [];
  private count = 0;

  add(kind: RecordKind, title: unknown, note: unknown, detail: unknown): void {
    this.count += 1;
    const record: WorldRecord = {
      id: this.count,
      at: Date.now(),
      kind,
      title: String(title ?? ''),
      note: String(note ?? ''),
      detail: kind === 'request' ? withoutSecrets(detail) : detail,
    };
    this.list = [record, ...this.list].slice(0, KEPT_RECORDS);
  }

  addLogs(body: unknown): void {
    for (const entry of toList(body).map(toFields)) {
      const severity = SEVERITIES[Number(entry.severity)] ?? entry.severity;
      const note = [entry.category, severity].filter(Boolean).join(' ');
      this.add('log', entry.methodName, note, {...entry, text: parse(entry.text)});
    }
  }

  addEvents(body: unknown): void {
    for (const event of toList(toFields(body).events).map(toFields)) {
      const destinations = toList(event.destinations).join(', ');
      this.add('event', toFields(event.metadata).event_type, destinations, event);
    }
  }

  /** A call of an outside service's SDK; a batch holds many events. */
  addSdkCall(sdk: string, body: unknown): void {
    const {call, args} = toFields(body);
    if (call === 'batch') {
      for (const event of toList(args).map(toFields)) {
        this.add('sdk', event.event ?? event.name ?? event.type, sdk, event);
      }
      return;
    }
    const [first] = toList(args);
    const subject = isFields(first) || Array.isArray(first) ? undefined : first;
    this.add('sdk', [call, subject].filter(Boolean).join(' '), sdk, args);
  }
}
