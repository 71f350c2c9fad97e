import {object, safeParse} from 'valibot';
import {CARE_PLAN_STATUS_KEY, OUTDATED_CARE_PLAN} from '@/constants/storageKeys';
import {readAnswer} from '@/services/api/readAnswer';
import {getCarePlanRequest} from '@/services/api/requests/carePlan';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {withCatchLogger} from '@/utils/withCatchLogger';
import {type CarePlan, CarePlanSchema} from './carePlanSchema';

const answerSchema = object({carePlan: CarePlanSchema});

interface OutdatedPlan {
  id: CarePlan['id'] | undefined;
}

/** The care plan on the server, and its copy on the phone. */
export class CarePlanRepository {
  /** A plan that is being written, or that a full phone could not store. It counts until the app ends. */
  private unstored: CarePlan | undefined;

  async refreshCP(isFromServer: boolean): Promise<CarePlan | null> {
    if (isFromServer) {
      await this.fetchAndCacheCP();
    }
    return this.getCP();
  }

  /** Never rejects: without an answer the phone keeps what it has. */
  readonly fetchAndCacheCP = withCatchLogger('Error in refreshing carePlan error')(async () => {
    const knowsAll = EventReportingService.trackKnowledge();
    const answer = await session.keep(getCarePlanRequest<unknown>());
    if (!answer.carePlan) {
      return;
    }
    const {carePlan} = readAnswer(answerSchema, answer);
    // The server does not know yet what the user finished last: the phone's copy is ahead.
    const isAhead = !knowsAll() && (await session.keep(this.getCP()))?.id === carePlan.id;
    if (!isAhead) {
      await this.updateCP(carePlan);
    }
  });

  async updateCP(carePlan: CarePlan): Promise<void> {
    this.unstored = carePlan;
    await AsyncStorage.set(CARE_PLAN_STATUS_KEY, carePlan);
    if (this.unstored === carePlan) {
      this.unstored = undefined;
    }
  }

  async getCP(): Promise<CarePlan | null> {
    if (this.unstored) {
      return this.unstored;
    }
    const stored = await AsyncStorage.get(CARE_PLAN_STATUS_KEY);
    const {success, output} = safeParse(CarePlanSchema, stored);
    return success ? output : null;
  }

  /** An assessment leads to another plan, which the server has yet to build. */
  async notePlanDue(): Promise<void> {
    const outdated: OutdatedPlan = {id: (await session.keep(this.getCP()))?.id};
    await AsyncStorage.set(OUTDATED_CARE_PLAN, outdated);
  }

  /** False also when the server has built it and only its answer got lost: another time would cost the progress. */
  async isPlanDue(): Promise<boolean> {
    const outdated = await AsyncStorage.get<OutdatedPlan>(OUTDATED_CARE_PLAN);
    if (!outdated) {
      return false;
    }
    const isDue = (await this.refreshCP(true))?.id === outdated.id;
    if (!isDue) {
      await this.notePlanBuilt();
    }
    return isDue;
  }

  notePlanBuilt(): Promise<void> {
    return AsyncStorage.remove(OUTDATED_CARE_PLAN);
  }

  /** What is stored belongs to the person, and goes or stays with their other data. */
  forget(): void {
    this.unstored = undefined;
  }
}
