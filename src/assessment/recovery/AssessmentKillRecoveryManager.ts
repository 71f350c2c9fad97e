import {unawaited} from '@/utils/unawaited';
import {closeOpenAssessment} from '../service/endpoints';
import {VexaRecoveryService} from './VexaRecoveryService';

/** Discards what a killed or abandoned assessment has left, on the phone and on the service. */
export class AssessmentKillRecoveryManager {
  constructor(private readonly root: {reset(): void}) {}

  recover(userId: string): void {
    unawaited('The open assessment was not closed', this.forceReset(userId));
    this.root.reset();
  }

  async forceReset(userId: string): Promise<void> {
    this.reset();
    await closeOpenAssessment(userId);
  }

  reset(): void {
    unawaited('The notes of the assessment', VexaRecoveryService.clear());
  }
}
