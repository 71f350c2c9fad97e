import {createServer} from 'node:http';
import {serveApp, upgradeToApp} from './app.ts';
import {serveGallery} from './gallery.ts';

const port = Number(process.env.PORT ?? 4000);

const server = createServer((request, response) => {
  if (/^\/gallery\/?(\?|$)/.test(request.url ?? '')) {
    serveGallery(response);
  } else {
    serveApp(request, response);
  }
});
server.on('upgrade', upgradeToApp);
server.listen(port, () => {
  console.log(`The simulated phone is at http://localhost:${port}`);
});
