import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http';
import {sendFile, serveApp, upgradeToApp} from './app.ts';
import {createControl} from './control.ts';
import {serveGallery} from './gallery.ts';
import {readLocale, readPath, sendJson, sendPage, toRefusal} from './http.ts';
import {createPage} from './pages.ts';
import {servePanel} from './panel.ts';
import {Simulator} from './simulator.ts';

const MEDIA = 'simulator/media';

/** One address for everything: the control panel, the phone, and the services behind the app. */
export const createSimulatorServer = (): Server => {
  const simulator = new Simulator();
  const control = createControl(simulator);

  const serve = async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    const path = readPath(request);
    const [, place] = path.split('/');
    switch (place) {
      case '':
      case 'panel':
        return servePanel(path, response);
      case 'control':
        return control(request, response);
      case 'api':
      case 'logs':
      case 'events':
      case 'sdk':
      case 'remote-config':
      case 'content':
      case 'assessment':
        return simulator.serve(request, response);
      case 'media':
        return sendFile(MEDIA, path.slice('/media'.length), response);
      case 'pages':
        return sendPage(response, createPage(path, readLocale(request)));
      case 'gallery':
        return serveGallery(response);
      default:
        return serveApp(request, response);
    }
  };

  const server = createServer((request, response) => {
    serve(request, response).catch(reason => {
      const {status, body} = toRefusal(reason);
      if (response.headersSent) {
        response.destroy();
      } else {
        sendJson(response, status, body);
      }
    });
  });
  server.on('upgrade', upgradeToApp);
  return server;
};
