import type {EventSubscription} from 'react-native';
import BleManager, {BleScanMode, BleState, type Peripheral} from 'react-native-ble-manager';
import {decodeUintByteArray, encode} from '@/utils/base64';
import {combineEnds} from '@/utils/combineEnds';
import {Listeners} from '@/utils/Listeners';
import {sleep} from '@/utils/sleep';
import {withTimeout} from '@/utils/withTimeout';
import {askThroughSystem} from '../appState/askThroughSystem';
import {phone} from '../phone';
import type {AdapterState, Bluetooth, FoundPeripheral} from './types';

const STATES: Record<BleState, AdapterState> = {
  [BleState.On]: 'PoweredOn',
  [BleState.Off]: 'PoweredOff',
  [BleState.TurningOn]: 'PoweredOff',
  [BleState.TurningOff]: 'PoweredOff',
  [BleState.Unauthorized]: 'Unauthorized',
  [BleState.Unsupported]: 'Unsupported',
  [BleState.Resetting]: 'Resetting',
  [BleState.Unknown]: 'Unknown',
};

/** Android's reason for the end of a scan that the app itself has stopped. */
const SCAN_STOPPED = 0;

/** Services that are asked for sooner may be the old ones. In ms. */
const CACHE_CLEARING_TIME = 200;

/** The library rejects with texts, on iPhones also with {message, code, domain}. */
const withErrors = async <Result>(work: Promise<Result>): Promise<Result> => {
  try {
    return await work;
  } catch (reason) {
    throw new Error(
      typeof reason === 'object' && reason && 'message' in reason
        ? String(reason.message)
        : String(reason),
    );
  }
};

/** iPhones leave out the advertisement of what they know by its id alone. */
type KnownPeripheral = Pick<Peripheral, 'id' | 'name'> & Partial<Pick<Peripheral, 'advertising'>>;

/** As it was advertised: the maker's number, its low byte first, then the maker's own bytes. */
const joinManufacturerData = ({advertising}: KnownPeripheral): string | null => {
  const [entry] = Object.entries(advertising?.manufacturerData ?? {});
  if (!entry) {
    return null;
  }
  const [maker, {bytes}] = entry;
  const number = Number.parseInt(maker, 16);
  return encode([number & 0xff, number >> 8, ...bytes]);
};

const describe = (peripheral: KnownPeripheral): FoundPeripheral => ({
  id: peripheral.id,
  name: peripheral.name ?? null,
  localName: peripheral.advertising?.localName ?? null,
  manufacturerData: joinManufacturerData(peripheral),
});

/** The library writes an iPhone's ids in lower case, other apps and the system in upper case. */
const toLibraryId = (id: string): string => (phone.os === 'ios' ? id.toLowerCase() : id);

const findKnown = async (ids: readonly string[]): Promise<FoundPeripheral[]> => {
  const wanted = ids.map(toLibraryId);
  const known = await withErrors(BleManager.getDiscoveredPeripherals());
  return known.filter(({id}) => wanted.includes(id)).map(describe);
};

/** Android hides this from apps, so a phone may refuse it: then it trusts what it remembers. */
const forgetServices = async (id: string): Promise<void> => {
  await BleManager.refreshCache(id).catch(() => undefined);
  await sleep(CACHE_CLEARING_TIME);
};

const endOf = (subscription: EventSubscription) => () => subscription.remove();

const waitForDisconnection = (id: string): Promise<void> =>
  new Promise(resolve => {
    const subscription = BleManager.onDisconnectPeripheral(({peripheral}) => {
      if (peripheral === id) {
        subscription.remove();
        resolve();
      }
    });
  });

/**
 * iPhones answer before the connection has ended, and its end would then be taken for that of a new
 * one to the same peripheral. Android ends it at once.
 */
const disconnect = async (anyId: string): Promise<void> => {
  const id = toLibraryId(anyId);
  const takesTime = phone.os === 'ios' && (await BleManager.isPeripheralConnected(id));
  const end = takesTime ? waitForDisconnection(id) : undefined;
  await withErrors(BleManager.disconnect(id));
  await end;
};

/** Android names characteristics by all 128 bits, iPhones by the 16 that tell them apart. */
const toShortUuid = (uuid: string): string =>
  (uuid.length > 4 ? uuid.slice(4, 8) : uuid).toLowerCase();

let start: Promise<void> | undefined;
let state: AdapterState = 'Unknown';
const stateChanges = new Listeners<AdapterState>();

/** The library also tells a state again whenever somebody asks for it. */
const followState = (news: BleState): AdapterState => {
  const isChange = STATES[news] !== state;
  state = STATES[news];
  if (isChange) {
    stateChanges.tell(state);
  }
  return state;
};

BleManager.onDidUpdateState(({state: news}) => {
  followState(news);
});

export const bluetooth: Bluetooth = {
  // The library's own start may run only once, and nothing ends it.
  start: async () => {
    start ??= withErrors(BleManager.start({showAlert: false}));
    try {
      await start;
    } catch (reason) {
      start = undefined;
      throw reason;
    }
  },
  stop: () => {},
  readState: async () => followState(await BleManager.checkState()),
  watchState: stateChanges.subscribe,
  askToSwitchOn: () => askThroughSystem(() => withErrors(BleManager.enableBluetooth())),

  scan: (services = [], {onFound, onFailure}) => {
    const ends = [
      BleManager.onDiscoverPeripheral(peripheral => onFound(describe(peripheral))),
      BleManager.onStopScan(({status}) => {
        if (status !== SCAN_STOPPED) {
          onFailure(new Error(`Android ended the scan with code ${status}`));
        }
      }),
    ].map(endOf);
    withErrors(
      BleManager.scan({
        serviceUUIDs: [...services],
        allowDuplicates: true,
        scanMode: BleScanMode.LowLatency,
      }),
    ).catch(onFailure);
    return () => {
      for (const end of ends) {
        end();
      }
      BleManager.stopScan().catch(() => {
        // Without Bluetooth no scan is running.
      });
    };
  },
  findKnown,

  connect: async (anyId, {autoConnect = false, refreshCache = false, timeout} = {}) => {
    const id = toLibraryId(anyId);
    const connection = withErrors(BleManager.connect(id, {autoconnect: autoConnect}));
    try {
      await (timeout === undefined ? connection : withTimeout(connection, timeout, 'Connecting'));
    } catch (reason) {
      // The system would go on trying.
      BleManager.disconnect(id).catch(() => undefined);
      throw reason;
    }
    if (refreshCache) {
      await forgetServices(id);
    }
    const [peripheral] = await findKnown([id]);
    return peripheral ?? {id, name: null, localName: null, manufacturerData: null};
  },
  discoverServices: async id => {
    await withErrors(BleManager.retrieveServices(id));
  },
  disconnect,
  watchDisconnection: (id, listener) =>
    endOf(
      BleManager.onDisconnectPeripheral(({peripheral, status, code}) => {
        if (peripheral === id) {
          const reason = status || code;
          listener(reason ? `Code ${reason}` : undefined);
        }
      }),
    ),

  read: async (id, {service, characteristic}) =>
    encode(await withErrors(BleManager.read(id, service, characteristic))),
  write: (id, {service, characteristic}, value) =>
    withErrors(
      BleManager.write(id, service, characteristic, Array.from(decodeUintByteArray(value))),
    ),
  subscribe: async (id, {service, characteristic}, {onValue, onEnd}) => {
    const isMeant = (news: {peripheral: string; characteristic: string}) =>
      news.peripheral === id && toShortUuid(news.characteristic) === characteristic;
    let hasBegun = false;
    let isRefused = false;
    const stopListening = combineEnds(
      endOf(
        BleManager.onDidUpdateValueForCharacteristic(news => {
          if (isMeant(news)) {
            onValue(encode(news.value));
          }
        }),
      ),
      endOf(
        BleManager.onDidUpdateNotificationStateFor(news => {
          if (!isMeant(news) || news.isNotifying) {
            return;
          }
          if (hasBegun) {
            onEnd();
          } else {
            // The library calls such a start a success.
            isRefused = typeof news.code === 'number';
          }
        }),
      ),
    );
    try {
      await withErrors(BleManager.startNotification(id, service, characteristic));
      if (isRefused) {
        throw new Error('The peripheral refuses to notify');
      }
      hasBegun = true;
    } catch (reason) {
      stopListening();
      throw reason;
    }
    return async () => {
      stopListening();
      await withErrors(BleManager.stopNotification(id, service, characteristic));
    };
  },
};
