import {readFile} from 'node:fs/promises';
import {toFields} from './http.ts';

const FILE = 'simulator/remote-config.json';

/** Read at every request, so that a change of the file reaches the app with its next fetch. */
const readSettings = async () => toFields(JSON.parse(await readFile(FILE, 'utf8')));

/** The service gives every value as text. */
export const getRemoteConfig = async (): Promise<Record<string, string>> => {
  const settings = Object.entries(await readSettings());
  return Object.fromEntries(
    settings.map(([key, value]) => [
      key,
      typeof value === 'string' ? value : JSON.stringify(value),
    ]),
  );
};

/** The key that the app has to send with its analytics events. */
export const getEventKey = async (): Promise<unknown> => {
  const {kafkaConfig} = await readSettings();
  return toFields(kafkaConfig).KAFKA_EVENTS_PUBLIC_API_KEY_development;
};
