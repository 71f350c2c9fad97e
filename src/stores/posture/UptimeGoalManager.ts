import {AnalyticEvents} from '@/constants/brandAnalytics';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {
  DECREASE_TRIGGER,
  DEFAULT_GOAL,
  DEFAULT_SLOUCH,
  DEFAULT_UPTIME,
  DEFAULT_VIB_TIME,
  GOAL_DECREASE,
  RESET_DECREASE_TRIGGER,
} from '@/constants/postureConstants';
import {POSTURE_GOAL_TRAINING} from '@/constants/storageKeys';
import {Database} from '@/database/Database';
import type {QaStatsInput} from '@/database/resolutions/intervalData';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {secToMinutes} from '@/device/sensorHelpers';
import {PostureCallbackKey} from '@/device/sensorSettings';
import {Analytics} from '@/services/analytics/Analytics';
import {ChangeLog} from '@/services/logger/ChangeLog';
import {Logger} from '@/services/logger/Logger';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {combineEnds} from '@/utils/combineEnds';
import {
  formatLocalDate,
  getStartOfDay,
  isDateWithinNDays,
  toDayId,
  wasItThisDay,
} from '@/utils/dateUtils';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {increaseGoal} from '@/utils/goalLadder';
import {isRecent} from '@/utils/isRecent';
import {makeReactive} from '@/utils/makeReactive';
import {unawaited} from '@/utils/unawaited';
import type {StatsByDay, StatsStore} from '../stats/StatsStore';
import type {SyncManager} from '../user/SyncManager';
import type {UserRecord} from '../user/UserRecord';

/** ms between two reports of the day's progress. */
const REPORT_PAUSE = 600_000;
/** ms */
const FIRST_GOAL_DELAY = 1000;

interface Progress {
  upTimeInSec: number;
  slouchTimeInSec: number;
  goalInMin: number;
  timeStampUptime: string;
}

interface Siblings {
  readonly statsStore: StatsStore;
  readonly userStore: {
    readonly currentUser: UserRecord | null | undefined;
    readonly syncManager: SyncManager;
  };
}

const createRecord = (): PostureGoalTraining => ({
  goalInMin: DEFAULT_GOAL,
  upTimeInSec: DEFAULT_UPTIME,
  slouchTimeInSec: DEFAULT_SLOUCH,
  vibEnableInSec: DEFAULT_VIB_TIME,
  timeStampGoal: formatLocalDate(new Date()),
  timeStampUptime: null,
  firstDailyGoalAchieved: false,
});

const isMet = ({upTimeInSec, goalInMin}: PostureGoalTraining): boolean =>
  secToMinutes(upTimeInSec) >= goalInMin;

/**
 * How long the user is to sit upright each day. The goal grows after a day that met it, and falls
 * once they have been away for a week.
 */
export class UptimeGoalManager {
  /** The goal of the day in `timeStampGoal`, and how far the user has come. */
  uptimeData = createRecord();
  /** Null until today's goal has been looked at. */
  goalReached: boolean | null = null;
  /** When progress was last reported to analytics, in ms. */
  private lastEventTime = 0;
  private firstGoalTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly goalLog = new ChangeLog();
  /** Settles when this user's stored record is in memory. */
  private loading: Promise<void> | undefined;
  /** False while the live record is the default one, which must not overwrite the stored one. */
  private isLoaded = false;

  constructor(private readonly rootStore: Siblings) {
    makeReactive(this, {
      untracked: store => [
        store.rootStore,
        store.lastEventTime,
        store.firstGoalTimer,
        store.goalLog,
        store.loading,
        store.isLoaded,
      ],
      byReference: store => [store.uptimeData],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    this.rootStore.userStore.syncManager.registerOnUserConfigSync({
      id: PostureCallbackKey.POSTURE_GOAL_TRAINING,
      action: () => (this.isLoaded ? this.uptimeData : null),
    });
    return combineEnds(session.onEnd(this.reset), () => clearTimeout(this.firstGoalTimer));
  }

  /** What screens show. */
  get postureGoalData(): PostureGoalTraining {
    return {...this.uptimeData};
  }

  /** Takes up the stored record, which another phone may have changed, and today's progress. */
  async init(): Promise<void> {
    // Before the server has named who has signed in, the stored record may be somebody else's.
    if (this.rootStore.userStore.currentUser?.userId) {
      this.loading = this.load();
      await this.updateProgress();
    }
  }

  /** Brings today's progress up to date. */
  startSyncing(): void {
    unawaited("Updating today's progress", this.updateProgress());
  }

  handleStatsSync(stats: StatsByDay): void {
    const today = stats[getStartOfDay()];
    if (!today) {
      return;
    }
    const isNewDay = !this.isRecordOfToday(this.uptimeData);
    if (isNewDay) {
      // The sensor has reported before anybody noticed midnight.
      this.calculateGoal();
    }
    const goal = (!isNewDay && today.goal) || this.uptimeData.goalInMin;
    this.setPostureGoalsData({
      upTimeInSec: today.upTimeInSec ?? 0,
      slouchTimeInSec: today.slouchTimeInSec ?? 0,
      goalInMin: goal,
      timeStampUptime: formatLocalDate(new Date()),
    });
  }

  /** The goal for today that follows from a record of today or of an earlier day. */
  calculateGoal(record: PostureGoalTraining = this.uptimeData): void {
    const isToday = this.isRecordOfToday(record);
    if (isToday && isMet(record)) {
      this.setGoalReached(true);
      this.setNewGoal(record);
      return;
    }
    const goalInMin = this.getNextGoal(record);
    if (!Number.isFinite(goalInMin)) {
      return;
    }
    if (this.isLoaded) {
      logFailure(() => Database.goals?.save({dayId: getStartOfDay(), goal: goalInMin}));
    }
    this.setNewGoal(
      isToday
        ? {...record, goalInMin}
        : {
            ...record,
            goalInMin,
            upTimeInSec: DEFAULT_UPTIME,
            slouchTimeInSec: DEFAULT_SLOUCH,
            vibEnableInSec: DEFAULT_VIB_TIME,
            timeStampGoal: formatLocalDate(new Date()),
          },
    );
    this.setGoalReached(false);
  }

  setPostureGoalsData(progress: Progress): void {
    const {uptimeData} = this;
    const {upTimeInSec, slouchTimeInSec, goalInMin, timeStampUptime} = progress;
    const hasGrown =
      upTimeInSec + slouchTimeInSec > uptimeData.upTimeInSec + uptimeData.slouchTimeInSec;
    if (hasGrown && !isRecent(this.lastEventTime, REPORT_PAUSE)) {
      this.lastEventTime = Date.now();
      void Analytics.sendEvent(AnalyticEvents.daily_goal_progress, {
        uptimeGoal: goalInMin,
        uptimeProgress: upTimeInSec,
        uptimeSlouch: slouchTimeInSec,
        vibOnTime: uptimeData.vibEnableInSec,
        progressPercent: ((secToMinutes(upTimeInSec) / goalInMin) * 100).toFixed(2),
      });
    }
    if (secToMinutes(upTimeInSec) >= goalInMin && !this.goalReached) {
      this.firstGoalTimer = setTimeout(this.setFirstDailyGoalReached, FIRST_GOAL_DELAY);
      this.setGoalReached(true);
      void Analytics.sendEvent(AnalyticEvents.daily_goal_completed);
    }
    this.setNewGoal({
      ...uptimeData,
      upTimeInSec,
      slouchTimeInSec,
      goalInMin,
      timeStampUptime: this.wasItWithinGoalTime(timeStampUptime)
        ? timeStampUptime
        : uptimeData.timeStampUptime,
    });
  }

  /** Makes it the live record, and stores it once the user's own record has been loaded. */
  setNewGoal(record: PostureGoalTraining): void {
    this.uptimeData = record;
    if (!this.isLoaded) {
      return;
    }
    // Progress comes here every ten seconds.
    this.goalLog.log(
      `${record.goalInMin} ${record.timeStampGoal}`,
      LogSeverity.INFO,
      LogTag.POSTURE,
      QAEvents.NEW_GOAL_SET,
      JSON.stringify(record),
    );
    unawaited('Storing the goal', AsyncStorage.set(POSTURE_GOAL_TRAINING, record));
    logFailure(() => Database.userConfigs?.save(record));
  }

  setQAGoalUpAndSlouchTime({startDate, upTimeInSec, slouchTimeInSec, goal}: QaStatsInput): void {
    const date = formatLocalDate(startDate);
    this.setNewGoal({
      ...this.uptimeData,
      upTimeInSec,
      slouchTimeInSec,
      goalInMin: goal,
      timeStampUptime: date,
      timeStampGoal: date,
    });
  }

  /** Takes over a goal, in minutes, that the brand's former app set for a date like "2024-05-03". */
  updateGoalsData(goal: number, timeStampGoal: string): void {
    this.setNewGoal({...this.uptimeData, goalInMin: goal, timeStampGoal});
    this.calculateGoal();
  }

  /** The date is that of the latest posture data, like "2024-05-03". */
  decreaseGoal(goal: number, timeStampUptime: string | null): number {
    const wasActiveWithin = (days: number) =>
      timeStampUptime !== null && isDateWithinNDays(toDayId(timeStampUptime), days);
    if (wasActiveWithin(DECREASE_TRIGGER)) {
      return goal;
    }
    return wasActiveWithin(RESET_DECREASE_TRIGGER)
      ? Math.max(goal - GOAL_DECREASE, DEFAULT_GOAL)
      : DEFAULT_GOAL;
  }

  wasItWithinGoalTime(date: string): boolean {
    return wasItThisDay(toDayId(date));
  }

  setGoalReached(isReached: boolean): void {
    this.goalReached = isReached;
  }

  setFirstDailyGoalReached(): void {
    if (!this.uptimeData.firstDailyGoalAchieved) {
      this.uptimeData = {...this.uptimeData, firstDailyGoalAchieved: true};
    }
  }

  /** The next person starts with a goal of their own. */
  private reset(): void {
    clearTimeout(this.firstGoalTimer);
    this.loading = undefined;
    this.isLoaded = false;
    this.lastEventTime = 0;
    this.goalReached = null;
    this.uptimeData = createRecord();
  }

  private async updateProgress(): Promise<void> {
    if (this.rootStore.userStore.currentUser?.userId) {
      // Written over the default record, progress would replace the goal that is stored.
      this.loading ??= this.load();
      await session.keep(this.loading);
      await this.rootStore.statsStore.getStats(this.handleStatsSync);
    }
  }

  /**
   * The higher goal counts: of the record on this phone and of the one that came from the cloud. Of
   * equal ones the phone's own does, unless the other one was met and has yet to rise: every new phone
   * begins with the lowest goal.
   */
  private async load(): Promise<void> {
    await session.keep(Database.openLocalConnection());
    const stored = await session.keep(
      AsyncStorage.get<Partial<PostureGoalTraining>>(POSTURE_GOAL_TRAINING).catch(() => null),
    );
    const synced = Database.userConfigs?.get()?.PostureGoalTraining;
    const lead = (synced?.goalInMin ?? 0) - (stored?.goalInMin ?? 0);
    const own = {...createRecord(), ...stored};
    const other = {...createRecord(), ...synced};
    const isToRise = isMet(other) && !this.isRecordOfToday(other);
    this.isLoaded = true;
    this.calculateGoal(lead > 0 || (lead === 0 && isToRise) ? other : own);
  }

  private isRecordOfToday({timeStampGoal}: PostureGoalTraining): boolean {
    return this.wasItWithinGoalTime(timeStampGoal);
  }

  private getNextGoal(record: PostureGoalTraining): number {
    const {goalInMin, timeStampGoal, timeStampUptime} = record;
    const today = getStartOfDay();
    const [goalOfToday] = Database.goals?.get({startDate: today, endDate: today}) ?? [];
    if (toDayId(timeStampGoal) > today) {
      // The user flew west after midnight, or set the clock back: this day has begun before.
      return goalOfToday?.goal ?? goalInMin;
    }
    if (isMet(record)) {
      return increaseGoal(goalInMin);
    }
    // Every start of the app comes here. The goal falls once a day at most.
    return this.isRecordOfToday(record) && goalOfToday?.goal === goalInMin
      ? goalInMin
      : this.decreaseGoal(goalInMin, timeStampUptime);
  }
}

function logFailure(write: () => unknown): void {
  try {
    write();
  } catch (error) {
    Logger.log(
      LogSeverity.DEBUG,
      LogTag.POSTURE,
      QAEvents.GOAL_INSERTION_ERROR,
      getErrorMessage(error),
    );
  }
}
