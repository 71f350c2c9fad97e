import {type AppStateName, appState} from '@/platform/appState';
import {Turns} from '@/utils/Turns';
import {noteAnswer, noteQuestion} from './systemQuestion';

/** Beneath a question the app is not in front. Once it has been for so long, the answer is lost. In ms. */
const LIMIT_IN_FRONT = 5000;

const questions = new Turns();

/**
 * Around every call that makes the system ask the user something. Each question waits for the one
 * before it: Android turns down unseen what comes during another one, and then both answers get lost.
 */
export function askThroughSystem<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  return questions.take(() => waitForAnswer(ask));
}

async function waitForAnswer<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stopWatching = () => {};
  const loss = new Promise<never>((_, reject) => {
    const follow = (state: AppStateName) => {
      clearTimeout(timer);
      if (state === 'active') {
        const fail = () => reject(new Error('The system has not answered its question'));
        timer = setTimeout(fail, LIMIT_IN_FRONT);
      }
    };
    follow(appState.current);
    stopWatching = appState.subscribe(follow);
  });
  noteQuestion();
  try {
    return await Promise.race([ask(), loss]);
  } finally {
    noteAnswer();
    clearTimeout(timer);
    stopWatching();
  }
}
