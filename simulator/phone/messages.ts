import type {RadioNews} from '../../src/platform/simulatedRadio.ts';
import type {WorldLine} from './worldLine.ts';

/** What the phone tells the machine that it runs on. */
export type PhoneMessage =
  | {kind: 'timer'; id: number; delay: number}
  | {kind: 'timer cancelled'; id: number}
  /** Android lets the app work on in the background, or no longer. */
  | {kind: 'background work'; isOn: boolean}
  | {kind: 'error'; message: string; stack: string}
  /** Something of the world outside the phone, by its name and what it is asked. */
  | {kind: 'request'; id: number; name: keyof WorldLine; args: unknown[]}
  /** The answer to what the machine has asked. */
  | {kind: 'result'; value: unknown};

/** What reaches the phone without being asked for. */
export interface WorldNews {
  kind: 'news';
  radio: RadioNews;
}

/** What the machine tells the phone. */
export type MachineMessage =
  | {kind: 'timer'; id: number; delay: number}
  /** As JSON. */
  | {kind: 'answer'; id: number; answer: string}
  | {kind: 'failure'; id: number; reason: string}
  | WorldNews
  /** A question about the screen, or what the user does there. */
  | {kind: 'order'; name: string; args: unknown[]};

/** Every message also says what time it is, in ms. */
export type TimedMessage = MachineMessage & {now: number};
