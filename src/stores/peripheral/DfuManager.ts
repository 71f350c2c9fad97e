import {makeAutoObservable} from 'mobx';

export enum DFUState {
  NotStarted,
  Started,
  Finished,
  Failed,
}

/** Updates the sensor's firmware. No sensor connects yet, so it has nothing to update. */
export class DfuManager {
  state = DFUState.NotStarted;
  isInDfu = false;
  /** True while an update waits for the charger; null until a connected sensor was checked. */
  needsDfuBatteryLow: boolean | null = null;

  constructor() {
    makeAutoObservable(this, {}, {autoBind: true});
  }

  setNeedsDfuLowBattery(needsBattery: boolean | null): void {
    this.needsDfuBatteryLow = needsBattery;
  }
}
