import {compareStructural} from 'mobx';
import {BackgroundTimerAction, TimerIntervals} from '@/constants/backgroundTimerConstants';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import type {PostureCallbackKey} from '@/device/sensorSettings';
import {BackgroundTimerService} from '@/services/backgroundTimer/BackgroundTimerService';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import {makeReactive} from '@/utils/makeReactive';
import {prepareDataForLogging} from '@/utils/masking';
import {unawaited} from '@/utils/unawaited';
import type {UserRecord} from './UserRecord';

/** Reports the present value of the user's field that is named by the id. */
export type UserConfigSyncCallback = {
  [Key in PostureCallbackKey]: {id: Key; action: () => UserRecord[Key]};
}[PostureCallbackKey];

const isOfSensor = ({id}: UserConfigSyncCallback) => id === 'postureSettings';

interface RecordHolder {
  readonly currentUser: UserRecord | null | undefined;
  updateUser(fields: Partial<UserRecord>): Promise<void>;
}

/**
 * Saves what changes too often to be saved each time: now and then it asks those who hold such
 * fields for their values.
 */
export class SyncManager {
  postureCallbacks: UserConfigSyncCallback[] = [];

  constructor(private readonly userStore: RecordHolder) {
    makeReactive(this, {
      untracked: store => [store.userStore],
      byReference: store => [store.postureCallbacks],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(
      session.onEnd(this.forgetSensor),
      session.beforeLogOut(this.saveSensorSettings),
    );
  }

  /** The latest registration of an id counts: the sensor that is connected now, not an earlier one. */
  registerOnUserConfigSync(callback: UserConfigSyncCallback): void {
    const others = this.postureCallbacks.filter(({id}) => id !== callback.id);
    this.postureCallbacks = [...others, callback];
  }

  /** Once started it goes on for good; starting it again changes nothing. */
  startBackgroundTimer(): void {
    BackgroundTimerService.addBackgroundTimer(
      BackgroundTimerAction.OnSyncUserConfig,
      this.onSyncUserConfig,
      {interval: TimerIntervals.TEN_MINUTES},
    );
  }

  getDataFromUserConfig<Key extends keyof UserRecord>(key: Key): UserRecord[Key] | null {
    return this.userStore.currentUser?.[key] ?? null;
  }

  onSyncUserConfig(): void {
    unawaited("Storing the user's configuration", this.save(this.postureCallbacks));
  }

  /** At the end of a connection or a session. The other fields also reach the cloud by themselves. */
  saveSensorSettings(): Promise<void> {
    return this.save(this.postureCallbacks.filter(isOfSensor));
  }

  private async save(callbacks: readonly UserConfigSyncCallback[]): Promise<void> {
    const {currentUser} = this.userStore;
    if (!currentUser?.userId) {
      return;
    }
    const changes = callbacks
      .map(({id, action}) => ({id, value: action() ?? null}))
      .filter(
        ({id, value}) =>
          !(id in currentUser) || (value !== null && !compareStructural(value, currentUser[id])),
      );
    if (changes.length === 0) {
      return;
    }
    const fields: Partial<UserRecord> = Object.fromEntries(
      changes.map(({id, value}) => [id, value]),
    );
    Logger.log(
      LogSeverity.INFO,
      LogTag.USER,
      QAEvents.USER_CONFIG_WRITE_POSTURE,
      `${LogEventProps.CONFIG}: ${JSON.stringify(prepareDataForLogging(fields))}`,
    );
    await this.userStore.updateUser(fields);
  }

  /** The settings of the connected sensor belong to the user who has signed out. */
  private forgetSensor(): void {
    this.postureCallbacks = this.postureCallbacks.filter(callback => !isOfSensor(callback));
  }
}
