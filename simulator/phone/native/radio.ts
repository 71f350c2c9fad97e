import type {RadioSource} from '../../../src/platform/simulatedRadio.ts';
import {ask, news} from './machine.ts';

/** The sensors are out in the world, like everything that the phone reaches through the air. */
export const openRadio: RadioSource = tell => {
  news.subscribe(({radio}) => tell(radio));
  return {
    startScan: services => ask('startScan', services),
    stopScan: () => ask('stopScan'),
    findKnown: ids => ask('findKnown', ids),
    connect: id => ask('connect', id),
    discoverServices: id => ask('discoverServices', id),
    disconnect: id => ask('disconnect', id),
    read: (id, address) => ask('read', id, address),
    write: (id, address, value) => ask('write', id, address, value),
    subscribe: (id, address) => ask('subscribe', id, address),
    unsubscribe: (id, address) => ask('unsubscribe', id, address),
    switchOff: () => ask('switchOff'),
  };
};
