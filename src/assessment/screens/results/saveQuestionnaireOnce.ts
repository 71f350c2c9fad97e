import {saveQuestionnaire} from '@/services/api/requests/carePlan';
import {reportFailure} from '@/utils/reportFailure';

/** By assessment: its questionnaire is on its way, or saved (true). Outlives the screen, which comes up anew. */
const saves = new Map<string, Promise<boolean> | true>();

/**
 * Saves the answers that led to an assessment, and tells whether that has worked. After a failure they can be saved
 * again. Never rejects.
 */
export function saveQuestionnaireOnce(
  battery: string,
  questionnaire: readonly unknown[],
): Promise<boolean> | true {
  const known = saves.get(battery);
  if (known !== undefined) {
    return known;
  }
  const saving = save(battery, questionnaire);
  saves.set(battery, saving);
  return saving;
}

async function save(battery: string, questionnaire: readonly unknown[]): Promise<boolean> {
  try {
    await saveQuestionnaire({battery_id: battery, questionnaire});
    saves.set(battery, true);
    return true;
  } catch (error) {
    saves.delete(battery);
    reportFailure('Saving the questionnaire', error);
    return false;
  }
}
