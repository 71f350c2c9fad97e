import type {IncomingMessage} from 'node:http';
import type {Duplex} from 'node:stream';
import {WebSocketServer} from 'ws';
import type {RadioCall, WorldMessage} from '../../src/platform/simulatedWorld.ts';
import {getErrorMessage} from '../../src/utils/getErrorMessage.ts';
import {PhoneRadio} from '../sensor/PhoneRadio.ts';
import type {Simulator} from './simulator.ts';

const lines = new WebSocketServer({noServer: true});

/** Gives a phone in a browser the world's time and a radio among its sensors. */
export const openPhoneLine = (
  {clock, surroundings}: Simulator,
  request: IncomingMessage,
  socket: Duplex,
  head: Buffer,
): void =>
  lines.handleUpgrade(request, socket, head, line => {
    const send = (message: WorldMessage) => line.send(JSON.stringify(message));
    const tellTime = () => send({kind: 'time', ahead: clock.ahead, pace: clock.pace});
    const radio = new PhoneRadio(surroundings, send);

    const answer = async ({number, method, args}: RadioCall) => {
      try {
        const result: unknown = await Reflect.apply(radio[method], radio, args);
        send({kind: 'answer', number, result: JSON.stringify(result ?? null)});
      } catch (reason) {
        send({kind: 'failure', number, reason: getErrorMessage(reason)});
      }
    };

    tellTime();
    const stopClock = clock.changes.subscribe(tellTime);
    line.on('message', text => clock.run(() => answer(JSON.parse(String(text)))));
    // A phone whose app ends lets go of its sensors.
    line.on('close', () => {
      stopClock();
      void clock.run(() => radio.switchOff());
    });
  });
