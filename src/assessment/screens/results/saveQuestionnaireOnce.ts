import {saveQuestionnaire} from '@/services/api/requests/carePlan';
import {getErrorMessage} from '@/utils/getErrorMessage';

/** Assessments whose questionnaire is saved or on its way. Outlives the screen, which comes up anew. */
const saved = new Set<string>();

/** Saves the answers that led to an assessment. After a failure they can be saved again. Never rejects. */
export async function saveQuestionnaireOnce(
  battery: string,
  questionnaire: readonly unknown[],
): Promise<void> {
  if (saved.has(battery)) {
    return;
  }
  saved.add(battery);
  try {
    await saveQuestionnaire({battery_id: battery, questionnaire});
  } catch (error) {
    saved.delete(battery);
    console.warn(`The questionnaire was not saved: ${getErrorMessage(error)}`);
  }
}
