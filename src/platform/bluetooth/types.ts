/** The phone's own words: "PoweredOn", "PoweredOff", "Unauthorized", "Unknown" and others. */
export type AdapterState = string;

/** A peripheral as it advertises itself. */
export interface FoundPeripheral {
  /** The phone's identifier of it: a MAC address on Android, a UUID on iPhones. */
  id: string;
  name: string | null;
  localName: string | null;
  /** Base64. */
  manufacturerData: string | null;
}

export interface ScanListener {
  /** Called for every advertisement, so many times for one peripheral. */
  onFound: (peripheral: FoundPeripheral) => void;
  onFailure: (reason: Error) => void;
}

export interface NotificationListener {
  onValue: (value: string) => void;
  /** The peripheral has stopped by itself, on a connection that goes on. Only iPhones tell. */
  onEnd: () => void;
}

export interface ConnectOptions {
  /** Connects as soon as the peripheral comes near. Android only. */
  autoConnect?: boolean;
  /** Reads the services anew instead of trusting what Android remembers of them. */
  refreshCache?: boolean;
  /** ms */
  timeout?: number;
}

/** A service and one of its characteristics, each as four lower-case hexadecimal digits. */
export interface CharacteristicAddress {
  service: string;
  characteristic: string;
}

/**
 * The phone as a Bluetooth LE central. Values travel as base64. Operations reject when the phone
 * reports a failure; only the device layer limits how long they may take.
 */
export interface Bluetooth {
  /** Starts the central role. On iPhones the system may ask the user for permission here. */
  start(): Promise<void>;
  /** Ends the central role; `start` may follow. Connections stay as they are. */
  stop(): void;
  readState(): Promise<AdapterState>;
  /** Reports changes only. */
  watchState(listener: (state: AdapterState) => void): () => void;
  /** Android asks the user to switch Bluetooth on; rejects when they don't. */
  askToSwitchOn(): Promise<void>;
  /** Looks for peripherals that offer one of the services, or for any without a list. Returns its end. */
  scan(services: readonly string[] | undefined, listener: ScanListener): () => void;
  /** Those of the peripherals that the phone knows and can connect without a scan. */
  findKnown(ids: readonly string[]): Promise<FoundPeripheral[]>;
  connect(id: string, options?: ConnectOptions): Promise<FoundPeripheral>;
  discoverServices(id: string): Promise<void>;
  /** Resolves when the connection has ended. */
  disconnect(id: string): Promise<void>;
  /** Reports each loss of the connection, wanted or not, with the phone's reason if it has one. */
  watchDisconnection(id: string, listener: (reason: string | undefined) => void): () => void;
  read(id: string, address: CharacteristicAddress): Promise<string>;
  /** Resolves when the peripheral has acknowledged the value. */
  write(id: string, address: CharacteristicAddress, value: string): Promise<void>;
  /** Resolves with the end of the subscription once the peripheral notifies. */
  subscribe(
    id: string,
    address: CharacteristicAddress,
    listener: NotificationListener,
  ): Promise<() => Promise<void>>;
}
