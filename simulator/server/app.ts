import {createReadStream, existsSync, statSync} from 'node:fs';
import {request as forward, type IncomingMessage, type ServerResponse} from 'node:http';
import {connect} from 'node:net';
import {extname, join, normalize} from 'node:path';
import type {Duplex} from 'node:stream';

/** The app comes from the development bundler, or from a finished browser build where one is named. */
export const bundlerPort = Number(process.env.BUNDLER_PORT ?? 8081);
const buildFolder = process.env.APP_BUILD;

const CONTENT_TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

export const sendFile = (folder: string, path: string, response: ServerResponse): void => {
  const file = join(folder, normalize(`/${decodeURIComponent(path)}`));
  if (!existsSync(file) || !statSync(file).isFile()) {
    // The file may only be missing while the app is built anew.
    response.writeHead(404, {'Cache-Control': 'no-store'}).end();
    return;
  }
  const {size} = statSync(file);
  const headers = {
    'Content-Type': CONTENT_TYPES[extname(file)] ?? 'application/octet-stream',
    'Accept-Ranges': 'bytes',
  };
  // Players ask for parts of a video when the user moves in it.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(response.req.headers.range ?? '') ?? [];
  const start = Number(from ?? 0);
  const end = Math.min(Number(to || size - 1), size - 1);
  if (from === undefined || start > end) {
    response.writeHead(200, {...headers, 'Content-Length': size});
    createReadStream(file).pipe(response);
    return;
  }
  response.writeHead(206, {
    ...headers,
    'Content-Length': end - start + 1,
    'Content-Range': `bytes ${start}-${end}/${size}`,
  });
  createReadStream(file, {start, end}).pipe(response);
};

/** The app's page stands at "/phone"; its scripts and pictures keep the addresses it asks for. */
const appPath = (request: IncomingMessage): string =>
  (request.url ?? '/').replace(/^\/phone\/?(?=\?|$)/, '/');

export const serveApp = (request: IncomingMessage, response: ServerResponse): void => {
  const path = appPath(request);
  if (buildFolder) {
    const file = path.split('?')[0] ?? '/';
    if (file.startsWith('/_expo/static/')) {
      // These names change with the content, so the browser may keep the files and their compiled code.
      response.setHeader('Cache-Control', 'max-age=31536000, immutable');
    }
    sendFile(buildFolder, file === '/' ? 'index.html' : file, response);
    return;
  }
  const passedOn = forward(
    {port: bundlerPort, path, method: request.method, headers: request.headers},
    answer => {
      response.writeHead(answer.statusCode ?? 502, answer.headers);
      answer.pipe(response);
    },
  );
  passedOn.on('error', () => response.writeHead(502).end('The bundler is not ready yet.'));
  request.pipe(passedOn);
};

/** Passes the bundler's live-reload connection through. */
export const upgradeToApp = (request: IncomingMessage, socket: Duplex, head: Buffer): void => {
  const bundler = connect(bundlerPort, 'localhost', () => {
    const headers = request.rawHeaders.flatMap((name, index, all) =>
      index % 2 === 0 ? [`${name}: ${all[index + 1]}`] : [],
    );
    bundler.write(`GET ${request.url} HTTP/1.1\r\n${headers.join('\r\n')}\r\n\r\n`);
    bundler.write(head);
    socket.pipe(bundler).pipe(socket);
  });
  bundler.on('error', () => socket.destroy());
  socket.on('error', () => bundler.destroy());
};
