import {session} from '@/services/session';
import {waitBeforeRetry} from '@/utils/keepTrying';
import {unawaited} from '@/utils/unawaited';
import {FLOW_PARTS} from '../flow/flowParts';
import {closeOpenAssessment} from '../service/endpoints';
import {VexaRecoveryService} from './VexaRecoveryService';

interface Assessment {
  readonly flowHandler: {readonly currentFlowPart: FLOW_PARTS | null};
  reset(): void;
}

const MAX_RETRIES = 10;

/** Discards what a killed or abandoned assessment has left, on the phone and on the service. */
export class AssessmentKillRecoveryManager {
  constructor(private readonly root: Assessment) {}

  recover(userId: string): void {
    unawaited('Closing the open assessment', this.forceReset(userId));
    this.root.reset();
  }

  async forceReset(userId: string): Promise<void> {
    this.reset();
    await this.close(userId);
  }

  reset(): void {
    unawaited('Deleting the notes of the assessment', VexaRecoveryService.clear());
  }

  /**
   * Tries again, because the redo of the next assessment would also ask for the failed sets of one that is still
   * open. Not once the next one is being filmed: the service would close the new one.
   */
  private async close(userId: string, retries = 0): Promise<void> {
    const isSameSession = session.track();
    try {
      await closeOpenAssessment(userId);
    } catch (error) {
      await waitBeforeRetry(retries + 1);
      const isPreparing = this.root.flowHandler.currentFlowPart === FLOW_PARTS.PRE_ASSESSMENT;
      if (retries === MAX_RETRIES || !isPreparing || !isSameSession()) {
        throw error;
      }
      await this.close(userId, retries + 1);
    }
  }
}
