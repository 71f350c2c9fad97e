import {saveQuestionnaire} from '@/services/api/requests/carePlan';
import {getErrorMessage} from '@/utils/getErrorMessage';

/** By assessment: its questionnaire is on its way, or saved (null). Outlives the screen, which comes up anew. */
const saves = new Map<string, Promise<void> | null>();

/**
 * Saves the answers that led to an assessment. After a failure they can be saved again. Gives what to wait for, which
 * never rejects; null once they are saved.
 */
export function saveQuestionnaireOnce(
  battery: string,
  questionnaire: readonly unknown[],
): Promise<void> | null {
  const known = saves.get(battery);
  if (known !== undefined) {
    return known;
  }
  const saving = save(battery, questionnaire);
  saves.set(battery, saving);
  return saving;
}

async function save(battery: string, questionnaire: readonly unknown[]): Promise<void> {
  try {
    await saveQuestionnaire({battery_id: battery, questionnaire});
    saves.set(battery, null);
  } catch (error) {
    saves.delete(battery);
    console.warn(`The questionnaire was not saved: ${getErrorMessage(error)}`);
  }
}
