import {OrvelloLegacyDataStatus} from '@/constants/apiConstants';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Database} from '@/database/Database';
import type {OrvelloLegacyData} from '@/services/api/requests/user';
import {Logger} from '@/services/logger/Logger';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import type {UptimeGoalManager} from '@/stores/posture/UptimeGoalManager';
import type {RootStore} from '@/stores/RootStore';
import type {StatsByDay} from '@/stores/stats/StatsStore';
import {ILegacyOrvelloDataMigrationStatus as ImportStatus} from '@/stores/user/UserRecord';
import {asDayId, formatLocalDate, getStartOfDay} from '@/utils/dateUtils';
import {getErrorMessage} from '@/utils/getErrorMessage';

/** How long to wait after each attempt that found the server away or still collecting the data, in ms. */
const WAITS = [10_000, 20_000, 30_000, 45_000];

/** Brings over the posture history of users who come from the brand's former app, once. */
export class LegacyDataImport {
  /** Whether the import was started in the present session. */
  private isStarted = (): boolean => false;
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly store: RootStore) {}

  startIfDue(): void {
    const {
      userId,
      migratedAt,
      legacyOrvelloDataMigrationStatus: status,
    } = this.store.userStore.currentUser ?? {};
    if (this.isStarted() || !userId || !migratedAt || status) {
      return;
    }
    this.isStarted = session.track();
    void this.poll(1, this.isStarted);
  }

  stop(): void {
    clearTimeout(this.timer);
  }

  /** The history belongs to one person: it ends with their session. */
  private async poll(attempt: number, isSessionOpen: () => boolean): Promise<void> {
    try {
      // Offline, asking again could open the page about the missing network over whatever the user does.
      const isAsked = attempt === 1 || MobileDevice.isConnectedToInternet;
      const answer = isAsked ? await this.store.postureStore.getOrvelloPostureData() : undefined;
      if (!isSessionOpen()) {
        return;
      }
      if (!answer || answer.status === OrvelloLegacyDataStatus.INITIATED) {
        const wait = WAITS[attempt - 1];
        if (wait !== undefined) {
          this.timer = setTimeout(() => void this.poll(attempt + 1, isSessionOpen), wait);
        }
      } else if (answer.status === OrvelloLegacyDataStatus.FAILED) {
        await this.recordStatus(ImportStatus.FAILED);
      } else if (answer.status === OrvelloLegacyDataStatus.COMPLETED) {
        await this.importHistory(answer.data.data, isSessionOpen);
      }
    } catch (error) {
      Logger.log(
        LogSeverity.ERROR,
        LogTag.MIGRATION,
        QAEvents.LEGACY_ORVELLO_DATA_MIGRATION_ERROR,
        `Orvello Legacy to Realm data Migration Failed: ${getErrorMessage(error)}`,
      );
    }
  }

  /** A table that fails leaves the import due for the next start. */
  private async importHistory(
    {hour, day, week, month, goals}: OrvelloLegacyData['data']['data'],
    isSessionOpen: () => boolean,
  ): Promise<void> {
    const {postureStore, statsStore} = this.store;
    // First: the goal that this phone has stored would take the place of the imported one.
    await postureStore.uptimeGoalManager.init();
    const areTotalsStored = await Database.importTotals({
      hourlyRecords: hour,
      dailyRecords: day,
      weeklyRecords: week,
      monthlyRecords: month,
    });
    if (!isSessionOpen()) {
      return;
    }
    const areGoalsStored = Database.goals?.migrateOrvelloToRealm({goalRecords: goals});
    if (!areTotalsStored || !areGoalsStored) {
      return;
    }
    await statsStore.getStats(stats => applyTodayGoal(stats, postureStore.uptimeGoalManager));
    Logger.log(
      LogSeverity.DEBUG,
      LogTag.MIGRATION,
      QAEvents.LEGACY_ORVELLO_DATA_MIGRATION_SUCCESS,
      'Orvello Legacy to Realm data Migration Success',
    );
    if (isSessionOpen()) {
      await this.recordStatus(ImportStatus.SUCCESS);
    }
  }

  private async recordStatus(status: ImportStatus): Promise<void> {
    await this.store.userStore.updateUser({legacyOrvelloDataMigrationStatus: status});
  }
}

/** Today's goal is the newest one that was set for today or, by a clock that ran ahead, for later. */
export function applyTodayGoal(
  stats: StatsByDay,
  goalManager: Pick<UptimeGoalManager, 'updateGoalsData'>,
): void {
  const today = getStartOfDay();
  const [latest] = Object.entries(stats)
    .map(([dayId, {goal}]) => ({dayId: asDayId(Number(dayId)), goal}))
    .filter(({dayId, goal}) => dayId >= today && goal)
    .sort((a, b) => b.dayId - a.dayId);
  if (latest?.goal) {
    goalManager.updateGoalsData(latest.goal, formatLocalDate(latest.dayId));
  }
}
