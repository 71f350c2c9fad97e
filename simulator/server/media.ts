import {mkdtempSync, readFileSync, writeFileSync} from 'node:fs';
import type {ServerResponse} from 'node:http';
import {tmpdir} from 'node:os';
import {join} from 'node:path';
import {sendFile} from './app.ts';

const FOLDER = 'simulator/media';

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

export const sendMedium = (path: string, response: ServerResponse): void => {
  // The phone may have been opened under another name of this computer.
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (POSTURE_FILM.test(path)) {
    sendFile(makeLargeFilm(), LARGE_FILM, response);
  } else {
    sendFile(FOLDER, path, response);
  }
};
