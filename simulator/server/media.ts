import {mkdtempSync, readFileSync, writeFileSync} from 'node:fs';
import type {ServerResponse} from 'node:http';
import {tmpdir} from 'node:os';
import {join, normalize} from 'node:path';
import {sleep} from '../../src/utils/sleep.ts';
import {sendFile} from './app.ts';
import type {Fault} from './faults.ts';
import type {Call} from './http.ts';

const FOLDER = 'simulator/media';

/** The app takes an address for one only when its host has a dot, which "localhost" lacks. */
export const getMediaUrl = ({headers}: Call, file: string): string =>
  `http://${(headers.host ?? '127.0.0.1').replace('localhost', '127.0.0.1')}/media/${file}`;

/** The films about posture, one in each language. */
const POSTURE_FILM = /^\/(en|es)\/videos\/.+/;
const LARGE_FILM = 'largeFilm.mp4';
const SIZE_OF_BOX = 3 * 1024 * 1024;

let folderOfLargeFilm = '';

/** Too large for a phone to read it in one piece: the lesson, and a box that players skip. */
const makeLargeFilm = (): string => {
  if (!folderOfLargeFilm) {
    const box = Buffer.alloc(SIZE_OF_BOX);
    box.writeUInt32BE(SIZE_OF_BOX);
    box.write('free', 4);
    const film = Buffer.concat([readFileSync(`${FOLDER}/lesson.mp4`), box]);
    folderOfLargeFilm = mkdtempSync(join(tmpdir(), 'simulator-'));
    writeFileSync(join(folderOfLargeFilm, LARGE_FILM), film);
  }
  return folderOfLargeFilm;
};

/** The name under which a fault can be ordered for all media; one file is "GET /media/cat.png". */
export const ALL_MEDIA = 'GET /media';

/** Sends the length of the whole file, half of it, and breaks the connection. */
const breakOff = (path: string, response: ServerResponse): void => {
  const file = readFileSync(join(FOLDER, normalize(path)));
  response.writeHead(200, {'Content-Length': file.length});
  response.write(file.subarray(0, file.length / 2), () => response.destroy());
};

export const sendMedium = async (
  path: string,
  response: ServerResponse,
  {status, delay = 0, isLost, isAnswerLost, isStalled}: Fault = {},
): Promise<void> => {
  if (isStalled) {
    return;
  }
  await sleep(delay);
  // The phone may have been opened under another name of this computer.
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (isLost) {
    response.destroy();
  } else if (isAnswerLost) {
    breakOff(path, response);
  } else if (status) {
    response.writeHead(status).end();
  } else if (POSTURE_FILM.test(path)) {
    sendFile(makeLargeFilm(), LARGE_FILM, response);
  } else {
    sendFile(FOLDER, path, response);
  }
};
