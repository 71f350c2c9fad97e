import {Countdown} from '@/utils/Countdown';

/** What the Home tab knows when it decides whether to ask for the plan. */
export interface HomeSituation {
  isOnline: boolean;
  /** A playlist is being shown as done, or the whole plan is finished. */
  isFinished: boolean;
  /** The plan comes in the app's language. */
  language: string;
  /** New playlists would change what the user is just doing. */
  isWorkoutOpen: boolean;
  /** A refresh that ended during a workout has changed nothing on show. */
  isOutdated: boolean;
  /** The user looks at a home that still lacks its playlist or its plan. */
  isWaiting: boolean;
}

/** ms until the server is asked again for what the home still lacks */
const RETRY_PAUSE = 30_000;

/** Decides when the Home tab refreshes the plan. One refresh runs at a time. */
export class PlanRefresh {
  private situation: HomeSituation | undefined;
  private isDue = true;
  private isRunning = false;
  private readonly retry = new Countdown(RETRY_PAUSE, () => {
    this.isDue = true;
    this.goOn();
  });

  /** Offline it only reads what the phone has. Must not reject. */
  constructor(private readonly refresh: (isFromServer: boolean) => Promise<void>) {}

  update(situation: HomeSituation): void {
    const before = this.situation ?? situation;
    this.situation = situation;
    this.isDue ||=
      (situation.isOnline && !before.isOnline) ||
      (!situation.isFinished && before.isFinished) ||
      (situation.isOutdated && !before.isOutdated) ||
      situation.language !== before.language;
    this.goOn();
  }

  stop(): void {
    this.situation = undefined;
    this.isDue = true;
    this.retry.stop();
  }

  private goOn(): void {
    if (!this.situation || this.isRunning) {
      return;
    }
    const {isOnline, isFinished, isWorkoutOpen, isWaiting} = this.situation;
    const isFree = !isFinished && !isWorkoutOpen;
    if (this.isDue && isFree) {
      this.retry.stop();
      void this.run(isOnline);
    } else if (isFree && isOnline && isWaiting) {
      this.retry.start();
    } else {
      this.retry.stop();
    }
  }

  private async run(isFromServer: boolean): Promise<void> {
    this.isDue = false;
    this.isRunning = true;
    await this.refresh(isFromServer);
    this.isRunning = false;
    this.goOn();
  }
}
