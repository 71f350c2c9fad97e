import {request as forward, type ServerResponse} from 'node:http';
import {bundlerPort} from './app.ts';

/** The component gallery is a second entry of the bundler, on the same page as the app. */
export const serveGallery = (response: ServerResponse): void => {
  const page = forward({port: bundlerPort, path: '/'}, async answer => {
    const html = (await answer.setEncoding('utf8').toArray()).join('');
    response
      .writeHead(200, {'Content-Type': 'text/html; charset=utf-8'})
      .end(html.replace('/index.ts.bundle', '/simulator/gallery/index.bundle'));
  });
  page.on('error', () => response.writeHead(502).end('The gallery needs the running bundler.'));
  page.end();
};
