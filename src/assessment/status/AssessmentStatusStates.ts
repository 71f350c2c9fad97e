import {makeReactive} from '@/utils/makeReactive';
import {Status} from '../constants/vocabulary';

/** Whether all sets of a run had the same verdict. Both are true until a set says otherwise. */
export class AssessmentStatusStates {
  private allSuccessful = true;
  private allUnsuccessful = true;

  constructor() {
    makeReactive(this);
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

  noteVerdict(verdict: Status): void {
    if (verdict === Status.FAILED) {
      this.setAllSuccessful(false);
    } else if (verdict === Status.SUCCESSFUL) {
      this.setAllUnsuccessful(false);
    }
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
