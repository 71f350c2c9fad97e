import {when} from 'mobx';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {
  POSTURE_FREESTYLE_SETTINGS,
  POSTURE_GENERAL_SETTINGS,
  POSTURE_VIBRATION_SETTINGS,
} from '@/constants/storageKeys';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {decodeByteArray, decodeUintByteArray, encode} from '@/utils/base64';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {makeReactive} from '@/utils/makeReactive';
import {Turns} from '@/utils/Turns';
import {unawaited} from '@/utils/unawaited';
import {
  FREESTYLE_SETTINGS_COMMAND,
  GENERAL_SETTINGS_COMMAND,
  VIBRATION_STATE_COMMAND,
} from './gattProfile';
import {COMPATIBILITY_MODE_MSK, ConnectionMode, type VibrationMode} from './sensorCodes';
import {
  type FreestyleSettings,
  type GeneralSettings,
  MSKGeneralSettings,
  PostureCallbackKey,
  PostureFreestyleSettings,
  PostureGeneralSettings,
  type PostureSettings,
  PostureVibrationState,
  type VibrationState,
} from './sensorSettings';
import {
  byteArrayToFreestyleSettings,
  byteArrayToGeneralSettings,
  byteArrayToVibrationState,
  freestyleSettingsToByteArray,
  generalSettingsToByteArray,
  SITTING_COUNTER_BYTES,
  saveToConfig,
  vibrationStateToByteArray,
} from './settingsCodecs';
import type {CharacteristicValue, TavoDeviceCommunication} from './TavoDeviceCommunication';

/** The user's configuration on the server, which holds the sensor's settings too. */
export interface UserConfigSync {
  registerOnUserConfigSync(callback: {
    id: typeof PostureCallbackKey.POSTURE_SETTINGS;
    action: () => PostureSettings | undefined;
  }): void;
  getDataFromUserConfig(
    key: typeof PostureCallbackKey.POSTURE_SETTINGS,
  ): PostureSettings | null | undefined;
  /** Saves the configuration now and then from here on. */
  startBackgroundTimer(): void;
  onSyncUserConfig(): void;
  saveSensorSettings(): Promise<void>;
}

/** Of the sensor that connected last, while it is connected. */
let current: TavoDeviceSettings | undefined;

/**
 * How the sensor works and when it warns. The same settings are kept on the phone and in the user's
 * configuration, and each posture sensor that connects gets them.
 */
export class TavoDeviceSettings {
  general: GeneralSettings | undefined = undefined;
  freeStyle: FreestyleSettings | undefined = undefined;
  vibrationState: VibrationState | undefined = undefined;
  private stopWaiting: (() => void) | undefined;
  private readonly freestyleWrites = new Turns();

  constructor(
    private readonly communication: TavoDeviceCommunication,
    readonly syncManager: UserConfigSync,
    private readonly getSupportsKindraFeature: () => boolean,
  ) {
    makeReactive(this, {
      untracked: store => [
        store.communication,
        store.syncManager,
        store.getSupportsKindraFeature,
        store.stopWaiting,
        store.freestyleWrites,
      ],
      byReference: store => [store.general, store.freeStyle, store.vibrationState],
    });
  }

  /** POSTURE until the sensor's settings are known. */
  get connectionMode(): ConnectionMode.POSTURE | ConnectionMode.MSK {
    return getMode(this.general?.compatibility);
  }

  get vibrationMode(): VibrationMode | undefined {
    return this.vibrationState?.vibration;
  }

  /** As the user's configuration keeps them; nothing until all are known, nor during exercises. */
  get postureSettings(): PostureSettings | undefined {
    const {general, freeStyle, vibrationState} = this;
    if (!general || !freeStyle || !vibrationState || !this.isInPostureMode()) {
      return undefined;
    }
    return {
      generalSettings: Array.from(this.encodeGeneral(general)),
      freestyleSettings: Array.from(freestyleSettingsToByteArray(freeStyle)),
      vibrationState: Array.from(vibrationStateToByteArray(vibrationState)),
    };
  }

  isInPostureMode(): boolean {
    return this.connectionMode === ConnectionMode.POSTURE;
  }

  start(): void {
    current = this;
    unawaited("Storing the sensor's settings", this.initPostureSettingsStorage());
    this.registerToConfigSync();
    // A new account gets its settings at once, not only when its configuration is saved next.
    this.stopWaiting ??= when(
      () => this.postureSettings !== undefined && !this.hasUserConfig(),
      () => this.syncManager.onSyncUserConfig(),
    );
  }

  /** After the connection. */
  dispose(): void {
    this.stopWaiting?.();
    if (current === this) {
      // What the user has changed last would otherwise be known only to this phone.
      unawaited("Saving the sensor's settings", this.syncManager.saveSensorSettings());
      current = undefined;
    }
  }

  registerToConfigSync(): void {
    this.syncManager.registerOnUserConfigSync({
      id: PostureCallbackKey.POSTURE_SETTINGS,
      action: () => current?.postureSettings,
    });
  }

  hasConfig(): Promise<number[] | null> {
    return AsyncStorage.get<number[]>(POSTURE_GENERAL_SETTINGS);
  }

  hasUserConfig(): PostureSettings | null | undefined {
    return this.syncManager.getDataFromUserConfig(PostureCallbackKey.POSTURE_SETTINGS);
  }

  /** What the sensor is set to, whatever this object knows. */
  async getConnectionModeFromDevice(): Promise<ConnectionMode.POSTURE | ConnectionMode.MSK> {
    const {compatibility} = await this.readFromDevice();
    return getMode(compatibility);
  }

  /** An `IntervalFrequency`. */
  async getDataIntervalDuration(): Promise<number> {
    const {dataInterval} = await this.readFromDevice();
    return dataInterval;
  }

  async setMode(mode: ConnectionMode): Promise<void> {
    try {
      if (mode === ConnectionMode.MSK) {
        await this.switchToMSKSettings();
      } else if (mode === ConnectionMode.POSTURE) {
        await this.switchToPostureSettings();
        this.syncManager.startBackgroundTimer();
      }
    } catch (error) {
      throw new Error(`Error in setting device mode ${getErrorMessage(error)}`, {cause: error});
    }
  }

  async switchToMSKSettings(): Promise<void> {
    await this.communication.removeSubscription(VIBRATION_STATE_COMMAND);
    await this.setGeneralSettings(this.encodeGeneral(MSKGeneralSettings));
  }

  async switchToPostureSettings(): Promise<void> {
    await this.syncDeviceWithStorage();
    await this.communication.monitorCharacteristic(
      VIBRATION_STATE_COMMAND,
      this.onVibrationStateChange,
    );
  }

  /** Gives the sensor the settings that the phone keeps. */
  async syncDeviceWithStorage(): Promise<void> {
    const {generalSettings, freestyleSettings, vibrationState} =
      await this.initPostureSettingsStorage();
    const general = byteArrayToGeneralSettings(Int8Array.from(generalSettings));
    const {sittingReminderMinutes = PostureGeneralSettings.sittingReminderMinutes} = general;
    await this.setGeneralSettings(this.encodeGeneral({...general, sittingReminderMinutes}));
    await this.setFreestyleSettings(Uint8Array.from(freestyleSettings));
    await this.setVibrationState(Uint8Array.from(vibrationState));
  }

  async setGeneralSettings(bytes: Int8Array): Promise<void> {
    const command = {...GENERAL_SETTINGS_COMMAND, command: encode(bytes)};
    await this.communication.writeCharacteristic(command, this.onGeneralSettingsChange);
  }

  async setFreestyleSettings(bytes: Uint8Array): Promise<void> {
    const command = {...FREESTYLE_SETTINGS_COMMAND, command: encode(bytes)};
    await this.communication.writeCharacteristic(command, this.onFreestyleSettingsChange);
  }

  async setVibrationState(bytes: Uint8Array): Promise<void> {
    const command = {...VIBRATION_STATE_COMMAND, command: encode(bytes)};
    await this.communication.writeCharacteristic(command, this.onVibrationStateChange);
  }

  // Public; the app itself doesn't use it.
  readGeneralSettings(): Promise<void> {
    return this.communication.readCharacteristic(
      GENERAL_SETTINGS_COMMAND,
      this.onGeneralSettingsChange,
    );
  }

  /** Seconds. */
  setDelay(delay: number): Promise<void> {
    return this.changeFreestyle({delay});
  }

  setStrength(vibStrength: number): Promise<void> {
    return this.changeFreestyle({vibStrength});
  }

  setPattern(vibPattern: number): Promise<void> {
    return this.changeFreestyle({vibPattern});
  }

  setRangeValue(range: number): Promise<void> {
    return this.changeFreestyle({range});
  }

  setRange(settings: FreestyleSettings): Promise<void> {
    return this.setFreestyleSettings(freestyleSettingsToByteArray(settings));
  }

  /** The sensor plays the `VibrationPatternDemo` once; its settings stay as they are. */
  demonstrateVibration(vibPattern: number): Promise<void> {
    return this.writeFreestyle(async settings => {
      const command = encode(freestyleSettingsToByteArray({...settings, vibPattern}));
      await this.communication.writeCharacteristic({...FREESTYLE_SETTINGS_COMMAND, command});
    });
  }

  setVibration(mode: VibrationMode): Promise<void> {
    return this.setVibrationState(Uint8Array.of(mode, mode));
  }

  /** Reaches only firmware with the sit/stand feature. */
  setSittingReminderMinutes(sittingReminderMinutes: number): Promise<void> {
    const general = this.general ?? PostureGeneralSettings;
    return this.setGeneralSettings(this.encodeGeneral({...general, sittingReminderMinutes}));
  }

  /** The sensor counts the wearer's sitting from zero, if its firmware has the feature. */
  resetFirmwareSittingReminderCounter(): Promise<void> {
    const bytes = this.encodeGeneral(this.general ?? PostureGeneralSettings);
    return this.setGeneralSettings(bytes.fill(0, ...SITTING_COUNTER_BYTES));
  }

  static setPostureSettingsStorage(
    general: readonly number[],
    freestyle: readonly number[],
    vibration: readonly number[],
  ): Promise<void> {
    return AsyncStorage.multiSet([
      [POSTURE_GENERAL_SETTINGS, general],
      [POSTURE_FREESTYLE_SETTINGS, freestyle],
      [POSTURE_VIBRATION_SETTINGS, vibration],
    ]);
  }

  /** Changes one byte of the alert settings that the next posture sensor gets. */
  static async changeStored(index: number, value: number): Promise<void> {
    const stored = await session.keep(AsyncStorage.get<number[]>(POSTURE_FREESTYLE_SETTINGS));
    if (stored) {
      const bytes = stored.map((byte, position) => (position === index ? value : byte));
      await AsyncStorage.set(POSTURE_FREESTYLE_SETTINGS, bytes);
    }
  }

  /**
   * Returns what the phone keeps. What it lacks comes from the user's configuration, as on a new
   * phone, or from the defaults.
   */
  private async initPostureSettingsStorage(): Promise<PostureSettings> {
    const stored = Promise.all([
      this.hasConfig(),
      AsyncStorage.get<number[]>(POSTURE_FREESTYLE_SETTINGS),
      AsyncStorage.get<number[]>(POSTURE_VIBRATION_SETTINGS),
    ]);
    const [general, freestyle, vibration] = await session.keep(stored);
    const account = this.hasUserConfig();
    const settings: PostureSettings = {
      generalSettings: takeFirst(
        [general, account?.generalSettings],
        generalSettingsToByteArray(PostureGeneralSettings),
      ),
      freestyleSettings: takeFirst(
        [freestyle, account?.freestyleSettings],
        freestyleSettingsToByteArray(PostureFreestyleSettings),
      ),
      vibrationState: takeFirst(
        [vibration, account?.vibrationState],
        vibrationStateToByteArray(PostureVibrationState),
      ),
    };
    if (!general || !freestyle || !vibration) {
      const storing = TavoDeviceSettings.setPostureSettingsStorage(
        settings.generalSettings,
        settings.freestyleSettings,
        settings.vibrationState,
      );
      // The sensor also gets them from a full phone.
      unawaited("Storing the sensor's settings", storing);
    }
    return settings;
  }

  private async readFromDevice(): Promise<GeneralSettings> {
    const {value} = await this.communication.readDeviceData(GENERAL_SETTINGS_COMMAND);
    return byteArrayToGeneralSettings(decodeByteArray(value));
  }

  private encodeGeneral(settings: GeneralSettings): Int8Array {
    const enableKindraFeature = this.getSupportsKindraFeature();
    return generalSettingsToByteArray({...settings, enableKindraFeature}, enableKindraFeature);
  }

  private changeFreestyle(change: Partial<FreestyleSettings>): Promise<void> {
    return this.writeFreestyle(settings => this.setRange({...settings, ...change}));
  }

  /** One after the other: each write holds all settings, so it has to know what the last one changed. */
  private writeFreestyle(write: (settings: FreestyleSettings) => Promise<void>): Promise<void> {
    return this.freestyleWrites.take(async () => write(await this.getFreestyle()));
  }

  /** The sensor can't be asked for them. */
  private async getFreestyle(): Promise<FreestyleSettings> {
    if (this.freeStyle) {
      return this.freeStyle;
    }
    const stored = await AsyncStorage.get<number[]>(POSTURE_FREESTYLE_SETTINGS);
    if (!stored) {
      throw new Error("The sensor's alert settings are not known");
    }
    return byteArrayToFreestyleSettings(Uint8Array.from(stored));
  }

  // The sensor keeps what it had when it refuses a change, and so do the records here.

  private async onGeneralSettingsChange(
    _error: unknown,
    characteristic: CharacteristicValue | null,
  ): Promise<void> {
    if (!characteristic) {
      return;
    }
    const bytes = decodeByteArray(characteristic.value);
    this.general = byteArrayToGeneralSettings(bytes);
    const {sittingReminderMinutes = 'unset', activeResetSeconds = 'unset'} = this.general;
    Logger.log(
      LogSeverity.INFO,
      LogTag.TAVO_DEVICE,
      undefined,
      `[BAB3] sittingReminderMinutes=${sittingReminderMinutes} activeResetSeconds=${activeResetSeconds} (byte11=${bytes[11]} byte12=${bytes[12]})`,
    );
    await this.saveInPostureMode(POSTURE_GENERAL_SETTINGS, bytes);
  }

  private async onFreestyleSettingsChange(
    _error: unknown,
    characteristic: CharacteristicValue | null,
  ): Promise<void> {
    if (!characteristic) {
      return;
    }
    const bytes = decodeUintByteArray(characteristic.value);
    this.freeStyle = byteArrayToFreestyleSettings(bytes);
    // During exercises, too: the user changes them there, and the next posture training brings them back.
    await this.updateStored(POSTURE_FREESTYLE_SETTINGS, bytes);
  }

  private async onVibrationStateChange(
    _error: unknown,
    characteristic: CharacteristicValue | null,
  ): Promise<void> {
    if (!characteristic) {
      return;
    }
    const bytes = decodeUintByteArray(characteristic.value);
    this.vibrationState = byteArrayToVibrationState(bytes);
    await this.saveInPostureMode(POSTURE_VIBRATION_SETTINGS, bytes);
  }

  private async saveInPostureMode(key: string, bytes: Int8Array | Uint8Array): Promise<void> {
    if (this.isInPostureMode()) {
      await this.updateStored(key, bytes);
    }
  }

  /** Never rejects: the sensor has taken the change, even if the phone is too full to store it. */
  private async updateStored(key: string, bytes: Int8Array | Uint8Array): Promise<void> {
    const isSameSession = session.track();
    try {
      await saveToConfig(key, bytes);
    } catch {
      if (isSameSession()) {
        // The next posture training would give the sensor the old copy. Without one, the account's counts.
        unawaited("Deleting the sensor's old settings", AsyncStorage.remove(key));
        unawaited("Saving the sensor's settings", this.syncManager.saveSensorSettings());
      }
    }
  }
}

const getMode = (compatibility?: number): ConnectionMode.POSTURE | ConnectionMode.MSK =>
  compatibility === COMPATIBILITY_MODE_MSK ? ConnectionMode.MSK : ConnectionMode.POSTURE;

/** The first of the lists that is whole. */
const takeFirst = (
  lists: readonly (number[] | null | undefined)[],
  defaults: Int8Array | Uint8Array,
): number[] => lists.find(list => list && list.length >= defaults.length) ?? Array.from(defaults);
