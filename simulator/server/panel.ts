import {readFile} from 'node:fs/promises';
import type {ServerResponse} from 'node:http';
import {stripTypeScriptTypes} from 'node:module';
import {join} from 'node:path';
import {sendFile} from './app.ts';

const PANEL = 'simulator/panel';
const FONTS = 'src/assets/fonts';

/** The control panel is so small that it needs no bundler: its scripts only lose their types. */
export const servePanel = async (path: string, response: ServerResponse): Promise<void> => {
  const file = path.replace(/^\/panel\//, '');
  if (path === '/') {
    sendFile(PANEL, 'index.html', response);
  } else if (/^\w+\.ts$/.test(file)) {
    const script = stripTypeScriptTypes(await readFile(join(PANEL, file), 'utf8'));
    response.writeHead(200, {'Content-Type': 'text/javascript'}).end(script);
  } else if (file.endsWith('.ttf')) {
    sendFile(FONTS, file, response);
  } else {
    sendFile(PANEL, file, response);
  }
};
