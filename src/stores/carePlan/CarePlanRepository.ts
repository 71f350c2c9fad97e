import {object, safeParse} from 'valibot';
import {CARE_PLAN_STATUS_KEY, OUTDATED_CARE_PLAN, PLAN_CHOICE} from '@/constants/storageKeys';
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

/** What the page for the choice needs. */
interface PlanChoice {
  questionnaireData: unknown;
  scoringData: unknown;
}

/** The care plan on the server, and its copy on the phone. */
export class CarePlanRepository {
  /** A plan that is being written, or that a full phone could not store. It counts until the app ends. */
  private unstored: CarePlan | undefined;
  private wasChoiceTaken = false;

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

  /** The user has yet to choose between the plan that a reassessment suggests and their own. */
  noteChoice(choice: PlanChoice): Promise<void> {
    return AsyncStorage.set(PLAN_CHOICE, choice);
  }

  /** Gives it only once in each run of the app: whoever goes back from it is left in peace until the next start. */
  async takeChoice(): Promise<PlanChoice | null> {
    if (this.wasChoiceTaken) {
      return null;
    }
    this.wasChoiceTaken = true;
    return AsyncStorage.get<PlanChoice>(PLAN_CHOICE);
  }

  noteChosen(): Promise<void> {
    return AsyncStorage.remove(PLAN_CHOICE);
  }

  /** What is stored belongs to the person, and goes or stays with their other data. */
  forget(): void {
    this.unstored = undefined;
  }
}
