import {sleep} from '@/utils/sleep';
import {SimulatedDisk} from './simulatedDisk';
import {simulatedPhone} from './simulatedPhone';

/** What the user was asked for, once. */
const asked = new SimulatedDisk('permissions', true);

let current: {isLost: boolean} | undefined;
simulatedPhone.onReset(() => {
  current = undefined;
});

export const wasAsked = (question: string): boolean => asked.read(question) !== null;

/** Whether the user allows it. The system asks them the first time. */
export async function askOnce(question: string): Promise<boolean> {
  if (!wasAsked(question)) {
    await showQuestion();
    asked.write(question, 'asked');
  }
  return simulatedPhone.switches.grantsPermissions;
}

/** Android shows one question at a time. It turns another one down unseen, and loses both answers. */
async function showQuestion(): Promise<void> {
  const {answerDelay, os} = simulatedPhone.switches;
  if (answerDelay === 0) {
    return;
  }
  if (current && os === 'android') {
    current.isLost = true;
    await new Promise(() => {});
  }
  const question = {isLost: false};
  current = question;
  simulatedPhone.turn({appState: 'inactive'});
  await sleep(answerDelay);
  current = undefined;
  simulatedPhone.turn({appState: 'active'});
  if (question.isLost) {
    await new Promise(() => {});
  }
}
