import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http';
import {sendFile, serveApp, upgradeToApp} from './app.ts';
import {serveControl} from './control.ts';
import {serveGallery} from './gallery.ts';
import {readLocale, readPath, sendJson, sendPage, toRefusal} from './http.ts';
import {createPage} from './pages.ts';
import {servePanel} from './panel.ts';
import {Simulator} from './simulator.ts';

const MEDIA = 'simulator/media';

/** "/worlds/blue/api/user" asks for "/api/user" in the world of that name. */
const readWorld = ({url = '/'}: IncomingMessage): {name: string; url: string} => {
  const [, name = '', rest = url] = /^\/worlds\/([^/]+)(\/.*)$/.exec(url) ?? [];
  return {name, url: rest};
};

/**
 * One address for everything: the control panel, the phone, and the services behind the app. Phones
 * share a world unless their address names another one.
 */
export const createSimulatorServer = (): Server => {
  const worlds = new Map<string, Simulator>();
  const getWorld = (name: string): Simulator => {
    const world = worlds.get(name) ?? new Simulator();
    worlds.set(name, world);
    return world;
  };

  const serve = async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    const {name, url} = readWorld(request);
    request.url = url;
    const simulator = getWorld(name);
    const path = readPath(request);
    const [, place] = path.split('/');
    switch (place) {
      case '':
      case 'panel':
        return servePanel(path, response);
      case 'control':
        return serveControl(simulator, request, response);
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
