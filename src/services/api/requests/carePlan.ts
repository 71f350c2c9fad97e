import {fallback, type InferOutput, nullable, number, object, string, union} from 'valibot';
import {orMissing} from '@/utils/shapes';
import {ApiService} from '../ApiService';
import {readAnswer} from '../readAnswer';

// The records of the care plan belong to the stores that keep them, so the caller names their types.

export const getCarePlanRequest = <CarePlan>(): Promise<{carePlan: CarePlan}> =>
  ApiService.get('/care-plan/status');

export const saveQuestionnaire = <Answer>({
  battery_id,
  questionnaire,
  updateCarePlan = true,
}: {
  /** The assessment that led to the answers, if there was one. */
  battery_id?: string | number;
  questionnaire: unknown;
  updateCarePlan?: boolean;
}): Promise<Answer> =>
  ApiService.post(
    '/questionnaire',
    {data: questionnaire},
    {params: {battery_id, update_careplan: updateCarePlan}},
  );

const text = fallback(string(), '');
const planInfo = object({carePlan: text, carePlanSvg: text, jointName: text});

/** The plan that the answers of a questionnaire suggest. */
export const getCarePlanInfo = async (params: {
  answer_id: string | number;
  last_assessment: boolean;
}) => readAnswer(planInfo, await ApiService.get('/questionnaire/getinfo', {params}));

const painArea = object({answerId: orMissing(union([string(), number()]))});
export type PainArea = InferOutput<typeof painArea>;

/** The joint that hurts, as the user last said. */
export const getCarePlan = async (): Promise<PainArea> =>
  readAnswer(nullable(painArea), await ApiService.get('/questionnaire/pain-area')) ?? {};

export const resetToRequest = (element_id: number): Promise<unknown> =>
  ApiService.post('/care-plan/reset', {element_id});

export const switchCarePlanRequest = (body: {
  difficulty: unknown;
  presentation_id: unknown;
  area_id: unknown;
}): Promise<unknown> => ApiService.post('/care-plan/switch', body);

/** Has the backend build the care plan after a finished assessment. */
export const triggerCarePlan = (): Promise<unknown> => ApiService.get('vexa/care-plan');
