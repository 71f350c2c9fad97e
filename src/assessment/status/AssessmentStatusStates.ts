import {makeAutoObservable} from 'mobx';

/** Whether all sets of a run had the same verdict. Both are true until a set says otherwise. */
export class AssessmentStatusStates {
  private allSuccessful = true;
  private allUnsuccessful = true;

  constructor() {
    makeAutoObservable(this);
  }

  get isAllSuccessful(): boolean {
    return this.allSuccessful;
  }

  get isAllUnsuccessful(): boolean {
    return this.allUnsuccessful;
  }

  setAllSuccessful(allSuccessful: boolean): void {
    this.allSuccessful = allSuccessful;
  }

  setAllUnsuccessful(allUnsuccessful: boolean): void {
    this.allUnsuccessful = allUnsuccessful;
  }

  setStates(other: AssessmentStatusStates): void {
    this.allSuccessful = other.isAllSuccessful;
    this.allUnsuccessful = other.isAllUnsuccessful;
  }

  reset(): void {
    this.allSuccessful = true;
    this.allUnsuccessful = true;
  }
}
