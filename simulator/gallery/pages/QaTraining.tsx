import {useQaTrainingGenerator} from '@/hooks/useQaTrainingGenerator';

const wait = async () => {};

/** The panel that testers see on the posture and statistics screens. */
export default function QaTraining() {
  return useQaTrainingGenerator(true, wait, wait).QaInputFields;
}
