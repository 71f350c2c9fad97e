import type {BluetoothState} from '@/constants/bluetoothState';
import type {QAEvent} from '@/constants/logEvents';
import type {LogSeverity, LogTag} from '@/constants/logVocabulary';

/** What every log record says about the phone and its surroundings. Blocks appear once known. */
export interface LogAdditionalInfo {
  app?: {
    source: string;
    logSessionId: string;
    version: string;
    build: string;
    state: string;
    brand: string;
  };
  tavo?: SensorLogInfo;
  user?: {id: string; eid?: string; env: string; sub: string | null};
  phone?: BluetoothLogInfo & Partial<PhoneLogInfo>;
  network?: {isConnected: boolean; isReachable: boolean | null; type: string};
}

/** The connected sensor: its id, firmware, hardware and serial number. */
export interface SensorLogInfo {
  id: string;
  fw?: string;
  hw?: string;
  sn?: string;
}

export interface PhoneLogInfo {
  os: 'android' | 'ios';
  version: string;
  model: string;
  macAddress: string;
  isAirplane: boolean | 'unsupported';
}

export interface BluetoothLogInfo {
  /** Name of the adapter's state: "On", "Off" or "Unknown". */
  bleStatus: string;
  blePermissions: object;
}

/** What the Bluetooth service tells about itself. */
export interface BluetoothStatus {
  state: BluetoothState;
  permissionsStatus: object;
}

/** What the log needs of the signed-in user; the whole user record fits. */
export interface LoggedUser {
  userId?: string | number | null;
  email?: string | null;
  eligibilityId?: string | null;
  features?: string[] | null;
}

export interface LogMessage {
  severity: LogSeverity;
  tag: LogTag;
  event: QAEvent | undefined;
  eventMsg?: string;
  /** The Logger's one shared record, not a copy: read late, it says how things are by then. */
  additionalInfo: LogAdditionalInfo;
  logSessionId: string;
}

/** A place that log records go to. Its failures stay inside it. */
export interface LogProvider {
  log(message: LogMessage): Promise<void>;
  start?(): void;
  shutDown?(): void;
}
