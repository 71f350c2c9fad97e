import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {
  LAST_DEVICE_SYNC_COUNTER,
  LAST_DEVICE_SYNC_DATE,
  NEW_DEVICE_CLOCKS,
  STORED_SESSIONS,
} from '@/constants/storageKeys';
import {ChangeLog} from '@/services/logger/ChangeLog';
import {Logger} from '@/services/logger/Logger';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {decodeUintByteArray, toHex} from '@/utils/base64';
import {Countdown} from '@/utils/Countdown';
import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import {withTimeout} from '@/utils/withTimeout';
import {
  CLEAN_TIMESTAMP_COMMAND,
  CLEAR_DATA_COMMAND,
  CURRENT_TIMESTAMP_COMMAND,
  DATA_AMOUNT_COMMAND,
  OFFLINE_DATA_COMMAND,
  ONLINE_DATA_COMMAND,
  START_DATA_TRANSFER,
} from './gattProfile';
import {
  byteArrayToCurrentTimestamp,
  byteArrayToDataAmount,
  byteArrayToInterval,
  type IntervalBits,
  isCleanTimestamp,
  movementBitsToMovementStatus,
  type SyncAnchor,
} from './intervals';
import {
  ConnectionMode,
  DEFAULT_INTERVAL_FREQUENCY,
  MOVEMENT_LABELS,
  PostureState,
} from './sensorCodes';
import {parseCommand} from './sensorHelpers';
import type {CharacteristicValue, TavoDeviceCommunication} from './TavoDeviceCommunication';

/** Anchors for the sensor's clock. */
export interface SyncTime {
  /** When the sensor's memory was last emptied. */
  lastSynced: SyncAnchor;
  /** At this connection. */
  currentSync: SyncAnchor;
}

/** The first reading of the sensor's clock after it had begun anew. */
export interface NewClock extends SyncAnchor {
  sensorId: string;
  /** How many sessions the sensor had stored by then. They carry earlier clocks. */
  sessionsBefore: number;
}

/** What a sensor has stored and the phone lacks. */
interface StoredSessions {
  sensorId: string;
  /** One for each session. */
  modes: ConnectionMode[];
  /** Bytes. Less means that another phone has emptied the sensor since. Earlier versions did not note it. */
  amount?: number;
}

/** What is known of stored data before it comes. */
export interface OfflineDataSetup {
  /** Length of the intervals, as an `IntervalFrequency`. */
  duration: number;
  /** Bytes. */
  expectedAmount: number;
  expectedSessions: number;
  currentTime: SyncTime;
  /** The sensor's clock can be trusted now. */
  counterClean: boolean;
  /** Since the memory was last emptied, at connections whose download broke off. */
  newClocks?: readonly NewClock[];
  /** In which mode the sensor recorded each session. Exercises tell no posture. */
  modes?: readonly ConnectionMode[];
}

/** The sensor that a download comes from. */
export interface OfflineDataSource {
  /**
   * Ends the download. The sensor forgets all that it has stored, but only if every part of it is
   * stored on the phone: else the next connection downloads it again.
   */
  finishOfflineDataProcess(isStored: boolean): Promise<void>;
}

/** Who keeps what sensors measure. */
export interface PostureReceiver {
  handleOnlineData(interval: IntervalBits): void;
  /** Precedes the packets of a download. Whatever an earlier one left unfinished will come again. */
  handleOfflineDataSetup(setup: OfflineDataSetup, source: OfflineDataSource): void | Promise<void>;
  /** Resolves once the packet has been dealt with. Several may wait, in the order of their arrival. */
  handleOfflineData(packet: Uint8Array, source: OfflineDataSource): Promise<void>;
}

/** How long an interrupted download may be at work on the packets that have arrived, in ms. */
const HAND_OVER_TIMEOUT = 30_000;

/** Longer than any interval, in ms. */
const SILENCE_LIMIT = 90_000;

/** Brings the sensor's measurements to the phone: live ones, and those stored while it was away. */
export class TavoDeviceData implements OfflineDataSource {
  private readonly liveLog = new ChangeLog();
  /** An `IntervalFrequency`. */
  offlineDuration: number = DEFAULT_INTERVAL_FREQUENCY;
  /** While a packet of stored data is dealt with. */
  isSyncing = false;
  /** Where the measurements from before this connection are. */
  offlineData: 'on the sensor' | 'on their way' | 'on the phone' = 'on the sensor';
  /** Bytes that the sensor has stored; -1 when it doesn't say. */
  expectedOfflineDataAmount = 0;
  expectedOfflineSessions = 0;
  /** Unknown until the sensor's clock has been read at this connection. */
  syncTime: SyncTime | undefined = undefined;
  /** As the sensor's clock was when it connected; unknown until it has been read. */
  private wasClockClean: boolean | undefined;
  /** Settles when the packets that have arrived are dealt with. */
  private handOvers: Promise<unknown> = Promise.resolve();
  /** A live interval has come at this connection. */
  hasMeasured = false;
  /** Live intervals should have come and have not. */
  isOverdue = false;
  private readonly silence = new Countdown(SILENCE_LIMIT, () => this.onSilence());

  constructor(
    private readonly communication: TavoDeviceCommunication,
    private readonly receiver: PostureReceiver,
    private readonly checkDeviceErrorState: () => Promise<void>,
    private readonly getSupportsKindraFeature: () => boolean,
    /** No live interval has come for a while. */
    private readonly onSilence: () => void,
  ) {
    makeReactive(this, {
      untracked: store => [
        store.liveLog,
        store.communication,
        store.receiver,
        store.checkDeviceErrorState,
        store.getSupportsKindraFeature,
        store.onSilence,
        store.wasClockClean,
        store.handOvers,
        store.hasMeasured,
        store.isOverdue,
        store.silence,
      ],
      byReference: store => [store.syncTime],
    });
  }

  /** Takes the mode that the sensor was in while it was away. */
  async manageOfflineData(mode: ConnectionMode, intervalCode: number): Promise<void> {
    this.setOfflineData('on the sensor');
    try {
      await withTimeout(this.handOvers, HAND_OVER_TIMEOUT, 'The last download');
    } catch {
      // Its end must not be taken for the end of another one.
      return;
    }
    const stored = await AsyncStorage.get<StoredSessions>(STORED_SESSIONS).catch(() => null);
    const known = stored?.sensorId === this.communication.id ? stored : undefined;
    // The download before an exercise may have broken off.
    if (mode === ConnectionMode.MSK && !known?.modes.includes(ConnectionMode.POSTURE)) {
      await this.ignoreOfflineData();
    } else if (mode !== ConnectionMode.LAST) {
      await this.saveOfflineData(intervalCode, mode, known);
    }
  }

  async setMode(mode: ConnectionMode): Promise<void> {
    if (mode === ConnectionMode.POSTURE) {
      await this.communication.monitorCharacteristic(ONLINE_DATA_COMMAND, this.onOnlineData);
      this.silence.start();
    } else if (mode === ConnectionMode.MSK) {
      this.silence.stop();
      await this.communication.removeSubscription(ONLINE_DATA_COMMAND);
    }
  }

  /** Asks for the live intervals anew. */
  async renewOnlineData(): Promise<void> {
    await this.communication.removeSubscription(ONLINE_DATA_COMMAND);
    await this.setMode(ConnectionMode.POSTURE);
  }

  /** After the connection. */
  dispose(): void {
    this.silence.stop();
  }

  async finishOfflineDataProcess(isStored: boolean): Promise<void> {
    void this.communication.removeSubscription(OFFLINE_DATA_COMMAND);
    try {
      if (isStored) {
        await this.cleanTimeStamp();
      }
    } finally {
      if (this.offlineData === 'on their way') {
        this.setOfflineData('on the sensor');
      }
    }
  }

  setSyncing(isSyncing: boolean): void {
    this.isSyncing = isSyncing;
  }

  private setOfflineData(place: TavoDeviceData['offlineData']): void {
    this.offlineData = place;
  }

  private async ignoreOfflineData(): Promise<void> {
    this.setExpected(0, 0);
    await this.readCurrentTimeStamp();
    await this.cleanTimeStamp();
  }

  private async saveOfflineData(
    intervalCode: number,
    mode: ConnectionMode,
    known: StoredSessions | undefined,
  ): Promise<void> {
    this.setOfflineDuration(intervalCode);
    await this.readDataAmount();
    const length = this.expectedOfflineSessions;
    const amount = this.expectedOfflineDataAmount;
    const knownModes = known && (known.amount ?? 0) <= amount ? known.modes : [];
    // A connected sensor stores nothing: what is new was recorded in the mode in which it was found.
    const modes = Array.from({length}, (_, index) => knownModes[index] ?? mode);
    if (length > 0) {
      const entry: StoredSessions = {sensorId: this.communication.id, modes, amount};
      await AsyncStorage.set(STORED_SESSIONS, entry).catch(() => {});
    }
    await this.readCurrentTimeStamp(modes);
    if (this.expectedOfflineDataAmount < 0 || !this.syncTime) {
      // Nobody knows what the sensor has stored, or when: it stays there for the next connection.
      return;
    }
    if (this.expectedOfflineDataAmount === 0) {
      await this.finishOfflineDataProcess(true);
      return;
    }
    await this.communication.monitorCharacteristic(OFFLINE_DATA_COMMAND, this.onOfflineData);
    this.setOfflineData('on their way');
    const start = () => this.communication.writeCharacteristic(START_DATA_TRANSFER);
    unawaited('Starting the download', start().catch(start));
  }

  private async readDataAmount(): Promise<void> {
    try {
      const {value} = await this.communication.readDeviceData(DATA_AMOUNT_COMMAND);
      const bytes = decodeUintByteArray(value);
      const [, , , sessions = 0] = bytes;
      this.setExpected(byteArrayToDataAmount(bytes), sessions);
    } catch {
      this.setExpected(-1, 0);
    }
    if (this.expectedOfflineDataAmount > 0) {
      Logger.log(
        LogSeverity.INFO,
        LogTag.TAVO_DEVICE,
        QAEvents.OFFLINE_DATA_REPORT,
        `${LogEventProps.OFFLINE_DATA_EXPECTED_AMOUNT}: ${this.expectedOfflineDataAmount} , ${LogEventProps.OFFLINE_DATA_EXPECTED_SESSIONS}: ${this.expectedOfflineSessions}`,
      );
    }
  }

  /** Prepares the receiver, too, when there is something to download. */
  private async readCurrentTimeStamp(modes?: readonly ConnectionMode[]): Promise<void> {
    this.setSyncTime(undefined);
    let isClean: boolean;
    try {
      const {value} = await this.communication.readDeviceData(CURRENT_TIMESTAMP_COMMAND);
      const bytes = decodeUintByteArray(value);
      const [clockState = 0] = bytes;
      isClean = isCleanTimestamp(clockState);
      await this.initSyncAnchor(byteArrayToCurrentTimestamp(bytes));
    } catch {
      return;
    }
    // What is stored comes from before the first reading.
    this.wasClockClean ??= isClean;
    const known = await AsyncStorage.get<NewClock[]>(NEW_DEVICE_CLOCKS).catch(() => null);
    // Those of another sensor say nothing about this one.
    const newClocks = known?.filter(({sensorId}) => sensorId === this.communication.id) ?? [];
    if (this.syncTime && !this.wasClockClean) {
      await this.markNewClock(this.syncTime.currentSync, newClocks);
    }
    if (this.syncTime && this.expectedOfflineDataAmount > 0) {
      const setup: OfflineDataSetup = {
        duration: this.offlineDuration,
        expectedAmount: this.expectedOfflineDataAmount,
        expectedSessions: this.expectedOfflineSessions,
        currentTime: this.syncTime,
        counterClean: this.wasClockClean,
        newClocks,
        modes,
      };
      await this.receiver.handleOfflineDataSetup(setup, this);
    }
  }

  /** Not only after the download: if that breaks off, what the sensor records next can be dated all the same. */
  private async markNewClock(reading: SyncAnchor, earlier: readonly NewClock[]): Promise<void> {
    if (this.expectedOfflineDataAmount >= 0) {
      const newClock: NewClock = {
        ...reading,
        sensorId: this.communication.id,
        sessionsBefore: this.expectedOfflineSessions,
      };
      try {
        await AsyncStorage.set(NEW_DEVICE_CLOCKS, [...earlier, newClock]);
      } catch {
        // A full phone. What the sensor has stored before would be dated by the new clock.
        return;
      }
    }
    await this.communication.writeCharacteristic(CLEAN_TIMESTAMP_COMMAND);
  }

  private async initSyncAnchor(deviceCounter: number): Promise<void> {
    const currentSync = {deviceCounter, appDate: Date.now()};
    const [appDate, lastCounter] = await Promise.all([
      AsyncStorage.get<number>(LAST_DEVICE_SYNC_DATE),
      AsyncStorage.get<number>(LAST_DEVICE_SYNC_COUNTER),
    ]);
    const lastSynced = {
      deviceCounter: lastCounter ?? 0,
      appDate: appDate ?? currentSync.appDate,
    };
    this.setSyncTime({lastSynced, currentSync});
  }

  private async cleanTimeStamp(): Promise<void> {
    if (!this.syncTime) {
      return;
    }
    const {deviceCounter, appDate} = this.syncTime.currentSync;
    // First: what the sensor stores from now on may be of another mode.
    await AsyncStorage.remove(STORED_SESSIONS).catch(() => {});
    await this.communication.writeCharacteristic(CLEAR_DATA_COMMAND);
    this.setOfflineData('on the phone');
    // Together: half an anchor would misdate all that the sensor stores from now on. A full phone keeps none,
    // and the sensor is in use all the same.
    await AsyncStorage.multiSet([
      [LAST_DEVICE_SYNC_COUNTER, deviceCounter],
      [LAST_DEVICE_SYNC_DATE, appDate],
      [NEW_DEVICE_CLOCKS, []],
    ]).catch(() =>
      AsyncStorage.multiRemove([
        LAST_DEVICE_SYNC_COUNTER,
        LAST_DEVICE_SYNC_DATE,
        NEW_DEVICE_CLOCKS,
      ]),
    );
    // Last: the clock has been clean since it was read, so the anchor holds also if the sensor has gone.
    await this.communication.writeCharacteristic(CLEAN_TIMESTAMP_COMMAND);
    unawaited("Reading the sensor's errors", this.checkDeviceErrorState());
  }

  private async onOfflineData(
    _error: unknown,
    characteristic: CharacteristicValue | null,
  ): Promise<void> {
    if (!characteristic) {
      return;
    }
    const {value} = characteristic;
    const packet = decodeUintByteArray(value);
    Logger.log(
      LogSeverity.INFO,
      LogTag.TAVO_DEVICE,
      QAEvents.MONITOR_CHARACTERISTIC,
      `${LogEventProps.GATT_COMMAND}: ${parseCommand(OFFLINE_DATA_COMMAND, value)}`,
    );
    const bytes = Array.from(packet, byte => `0x${toHex([byte])}`).join(', ');
    Logger.log(
      LogSeverity.INFO,
      LogTag.TAVO_DEVICE,
      QAEvents.OFFLINE_INTERVAL,
      `BAA4 offline packet (${packet.length} bytes) — bytes: [${bytes}]`,
    );
    this.setSyncing(true);
    const handOver = this.receiver.handleOfflineData(packet, this);
    this.handOvers = Promise.allSettled([this.handOvers, handOver]);
    try {
      await handOver;
    } finally {
      this.setSyncing(false);
    }
  }

  private onOnlineData(_error: unknown, characteristic: CharacteristicValue | null): void {
    const bytes = decodeUintByteArray(characteristic?.value ?? '');
    if (bytes.length === 0) {
      return;
    }
    this.hasMeasured = true;
    this.isOverdue = false;
    this.silence.restart();
    const interval = byteArrayToInterval(bytes);
    const {movement, posture, vibrationState, vibrationCounter} = interval;
    const status = movementBitsToMovementStatus(movement, this.getSupportsKindraFeature());
    this.liveLog.log(
      `${status} ${posture}`,
      LogSeverity.INFO,
      LogTag.TAVO_DEVICE,
      QAEvents.ONLINE_INTERVAL,
      [
        `BAA5 online interval — byte0=0x${toHex(bytes.subarray(0, 1))}`,
        `movementBits=${movement}`,
        `movementStatus=${MOVEMENT_LABELS[status]}`,
        `posture=${posture === PostureState.Slouch ? 'SLOUCH' : 'UPRIGHT'}`,
        `vibration=${vibrationState}`,
        `vibCounter=${vibrationCounter}`,
      ].join(' '),
    );
    this.receiver.handleOnlineData(interval);
  }

  private setExpected(amount: number, sessions: number): void {
    this.expectedOfflineDataAmount = amount;
    this.expectedOfflineSessions = sessions;
  }

  private setOfflineDuration(intervalCode: number): void {
    this.offlineDuration = intervalCode;
  }

  private setSyncTime(syncTime: SyncTime | undefined): void {
    this.syncTime = syncTime;
  }
}
