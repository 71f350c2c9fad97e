/*
 * Answers all HTTP requests and upgrades of the simulator at one address. A request first enters
 * its world, which strips the world's name from the address; then the first part of the path
 * decides who serves it. The work runs inside that world's clock, and whatever it throws becomes a
 * refusal or a cut connection.
 */
import {createServer, type IncomingMessage, type Server, type ServerResponse} from 'node:http';
import {createHousehold} from '../sensor/household.ts';
import {serveApp, upgradeToApp} from './app.ts';
import {serveControl} from './control.ts';
import {serveGallery} from './gallery.ts';
import {readLocale, readPath, readQuery, sendJson, sendPage, toRefusal} from './http.ts';
import {ALL_MEDIA, sendMedium} from './media.ts';
import {createPage} from './pages.ts';
import {servePanel} from './panel.ts';
import {openPhoneLine} from './phoneLine.ts';
import {Simulator} from './simulator.ts';
import {installWorldClocks} from './WorldClock.ts';

// Runs once as the module loads, so before a server can be created here.
installWorldClocks();

/** "/worlds/blue/api/user" asks for "/api/user" in the world of that name, a page for "?world=blue". */
const readWorld = ({url = '/'}: IncomingMessage): {name: string; url: string} => {
  // "/worlds/blue/api/user?x=1" gives "blue" and "/api/user?x=1". An address that doesn't match,
  // such as "/api/user", leaves the name undefined and is kept whole.
  const [, name, rest = url] = /^\/worlds\/([^/]+)(\/.*)$/.exec(url) ?? [];
  const {searchParams} = new URL(url, 'http://simulator');
  // A name in the path wins over one in the query; with neither, the request belongs to the world
  // named "".
  return {name: name ?? searchParams.get('world') ?? '', url: rest};
};

/**
 * One address for everything: the control panel, the phone, and the services behind the app. Phones
 * share a world unless their address names another one.
 */
export const createSimulatorServer = (): Server => {
  // A world is made when a request first names it, and stays for as long as the server object
  // does.
  const worlds = new Map<string, Simulator>();
  /** Leaves the world's name out of the request's address. */
  const enterWorld = (request: IncomingMessage): Simulator => {
    const {name, url} = readWorld(request);
    // Has to happen before anybody reads the path, or "worlds" would be taken for the place to go
    // to.
    request.url = url;
    const world = worlds.get(name) ?? new Simulator(createHousehold);
    worlds.set(name, world);
    return world;
  };

  const serve = async (
    simulator: Simulator,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> => {
    const path = readPath(request);
    // "/api/user" splits into "", "api" and "user", so the place is the second part; for "/" it is
    // empty.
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
      case 'firestore':
      case 'remote-config':
      case 'content':
      case 'chat':
      case 'assessment':
      case 'identity':
      case 'storage':
        return simulator.serve(request, response);
      case 'media':
        // A fault ordered for this one file goes before a fault for all media, and a fault for one
        // time is used up here.
        return sendMedium(
          path.slice('/media'.length),
          response,
          simulator.takeFault(`GET ${path}`, ALL_MEDIA),
        );
      case 'pages':
        return sendPage(response, createPage(path, readQuery(request), readLocale(request)));
      case 'gallery':
        return serveGallery(response);
      default:
        // The app reads the world's time as it starts.
        response.setHeader('Server-Timing', `ahead;dur=${simulator.clock.ahead}`);
        return serveApp(request, response);
    }
  };

  const server = createServer((request, response) => {
    const simulator = enterWorld(request);
    const answer = simulator.clock.run(() => serve(simulator, request, response));
    // Simulator turns the errors of its routes into answers itself, so this catches what fails
    // outside them, such as reading the call.
    answer.catch(reason => {
      const {status, body} = toRefusal(reason);
      if (response.headersSent) {
        // The status is already on its way and can't be replaced, so cutting the connection is the
        // one way left to show the failure.
        response.destroy();
      } else {
        sendJson(response, status, body);
      }
    });
  });
  server.on('upgrade', (request, socket, head) => {
    // Comes first here too, so that "/worlds/blue/phone-line" is recognised as the phone line of
    // that world.
    const simulator = enterWorld(request);
    if (readPath(request) === '/phone-line') {
      openPhoneLine(simulator, request, socket, head);
    } else {
      upgradeToApp(request, socket, head);
    }
  });
  return server;
};
