import {Listeners} from '@/utils/Listeners';
import {withTimeout} from '@/utils/withTimeout';
import {simulatedPhone} from '../simulatedPhone';
import {type Radio, type RadioNews, simulatedRadio} from '../simulatedRadio';
import type {Bluetooth} from './types';

const news = new Listeners<RadioNews>();

let radio: Radio | undefined;

const readState = () => simulatedPhone.switches.bluetooth;

const getRadio = async (): Promise<Radio> => {
  if (readState() !== 'PoweredOn') {
    throw new Error('Bluetooth is off');
  }
  if (!simulatedPhone.switches.grantsPermissions) {
    throw new Error('The user has not allowed it');
  }
  radio ??= simulatedRadio.source(item => news.tell(item));
  return radio;
};

const dropRadio = () => {
  void radio?.switchOff();
  radio = undefined;
};
simulatedPhone.watch(readState, dropRadio);
simulatedPhone.onReset(dropRadio);

/** Android refuses a sixth scan in half a minute. */
const ANDROID_SCANS = 5;
const ANDROID_SCAN_PERIOD = 30_000;
const ANDROID_REFUSAL = 'Android ended the scan with code 6';

/** ms */
let scanStarts: readonly number[] = [];
simulatedPhone.onReset(() => {
  scanStarts = [];
});

const countScan = () => {
  const now = Date.now();
  scanStarts = [...scanStarts, now].filter(start => start > now - ANDROID_SCAN_PERIOD);
  if (simulatedPhone.switches.os === 'android' && scanStarts.length > ANDROID_SCANS) {
    throw new Error(ANDROID_REFUSAL);
  }
};

/** Android finds nothing while its location is off, and doesn't say why. */
const canFind = () => simulatedPhone.switches.os === 'ios' || simulatedPhone.switches.isLocationOn;

export const bluetooth: Bluetooth = {
  start: async () => {},
  stop: () => {},
  readState: async () => readState(),
  watchState: listener => simulatedPhone.watch(readState, listener),
  askToSwitchOn: async () => {
    if (!simulatedPhone.switches.grantsPermissions) {
      throw new Error('The user leaves Bluetooth off');
    }
    simulatedPhone.turn({bluetooth: 'PoweredOn'});
  },

  scan: (services, {onFound, onFailure}) => {
    const stopListening = news.subscribe(item => {
      if (item.kind === 'found' && canFind()) {
        onFound(item.peripheral);
      }
    });
    getRadio()
      .then(current => {
        countScan();
        return current.startScan(services ?? null);
      })
      .catch(onFailure);
    return () => {
      stopListening();
      void radio?.stopScan();
    };
  },
  findKnown: async ids => (await getRadio()).findKnown(ids),

  connect: async (id, {timeout} = {}) => {
    const current = await getRadio();
    const connection = current.connect(id);
    try {
      return await (timeout === undefined
        ? connection
        : withTimeout(connection, timeout, 'Connecting'));
    } catch (reason) {
      void current.disconnect(id);
      throw reason;
    }
  },
  discoverServices: async id => (await getRadio()).discoverServices(id),
  disconnect: async id => (await getRadio()).disconnect(id),
  watchDisconnection: (id, listener) =>
    news.subscribe(item => {
      if (item.kind === 'disconnected' && item.id === id) {
        listener(item.reason);
      }
    }),

  read: async (id, address) => (await getRadio()).read(id, address),
  write: async (id, address, value) => (await getRadio()).write(id, address, value),
  subscribe: async (id, address, {onValue, onEnd}) => {
    const stopListening = news.subscribe(item => {
      if (!('characteristic' in item)) {
        return;
      }
      if (item.id !== id || item.characteristic !== address.characteristic) {
        return;
      }
      if (item.kind === 'notified') {
        onValue(item.value);
      } else if (simulatedPhone.switches.os === 'ios') {
        onEnd();
      }
    });
    try {
      await (await getRadio()).subscribe(id, address);
    } catch (reason) {
      stopListening();
      throw reason;
    }
    return async () => {
      stopListening();
      await (await getRadio()).unsubscribe(id, address);
    };
  },
};
