import {makeObservable, observable, observableRef, runInAction} from 'mobx';
import {CHAT_DRAFT} from '@/constants/storageKeys';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {keepTrying} from '@/utils/keepTrying';
import {NewestOnly} from '@/utils/NewestOnly';

interface StoredDraft {
  /** The one that the text was written for. */
  conversation: string;
  text: string;
  /** Messages that the chat had not confirmed yet. */
  sending: readonly string[];
}

interface Outgoing {
  readonly text: string;
  readonly hasFailed?: boolean;
}

const joinTexts = (...texts: string[]) => texts.filter(Boolean).join('\n');

/**
 * What the user has written to the coach and the chat does not have yet. It is stored until then:
 * neither a lost network nor the end of the app may lose a message.
 */
export class MessageDraft {
  /** What stands in the field. */
  text = '';
  /** On their way, in the order in which they were written. */
  sending: readonly Outgoing[] = [];
  /** A message could not be sent, and stands in the field again. */
  hasFailed = false;

  private conversation: string | undefined;
  private readonly record = new NewestOnly<StoredDraft>(draft => {
    const isEmpty = !draft.text && draft.sending.length === 0;
    const stored = isEmpty ? AsyncStorage.remove(CHAT_DRAFT) : AsyncStorage.set(CHAT_DRAFT, draft);
    // On a full phone it stays in memory.
    return stored.catch(() => {});
  });

  constructor() {
    makeObservable(this, {text: observable, sending: observableRef, hasFailed: observable});
  }

  /**
   * Takes up what the last run of the app has left for this conversation. It may have ended before it heard
   * that the chat has a message: then that is the user's last one there.
   */
  async open(conversation: string, lastMessage?: string): Promise<void> {
    const isSameSession = session.track();
    const isWanted = () => isSameSession() && this.conversation !== conversation;
    // Nothing is stored before that, or it would take the place of what could not be read.
    const stored = await keepTrying(() => AsyncStorage.get<StoredDraft>(CHAT_DRAFT), isWanted);
    if (!isWanted()) {
      return;
    }
    this.conversation = conversation;
    if (stored?.conversation === conversation) {
      const unsent = stored.sending.filter(text => text !== lastMessage);
      this.write(joinTexts(...unsent, stored.text, this.text));
    } else if (this.text) {
      this.write(this.text);
    }
  }

  write(text: string): void {
    this.change(text, this.sending);
  }

  /** Empties the field. A message that could not be sent returns there, before what is new. */
  async send(deliver: (text: string) => Promise<void>): Promise<void> {
    const isSameSession = session.track();
    const {text} = this;
    const message: Outgoing = {text};
    this.change('', [...this.sending, message]);
    const isSent = await deliver(text).then(
      () => true,
      () => false,
    );
    if (isSameSession() && this.sending.includes(message)) {
      this.replace(message, ...(isSent ? [] : [{text, hasFailed: true}]));
    }
  }

  /** The chat has the message, even if the answer to its sender got lost. */
  confirm(text: string): void {
    const message = this.sending.find(other => other.text === text);
    if (message) {
      this.replace(message);
    } else if (this.hasFailed && this.text === text) {
      this.write('');
    }
  }

  /** What is stored waits for the person. */
  forget(): void {
    this.conversation = undefined;
    this.change('', []);
  }

  /** Those that have failed return together, so that none stands before an earlier one. */
  private replace(message: Outgoing, ...next: Outgoing[]): void {
    const sending = this.sending.flatMap(other => (other === message ? next : other));
    if (sending.length > 0 && sending.every(({hasFailed}) => hasFailed)) {
      this.change(joinTexts(...sending.map(({text}) => text), this.text), []);
      runInAction(() => {
        this.hasFailed = true;
      });
    } else {
      this.change(this.text, sending);
    }
  }

  private change(text: string, sending: readonly Outgoing[]): void {
    runInAction(() => {
      this.text = text;
      this.sending = sending;
      this.hasFailed = false;
    });
    if (this.conversation) {
      const texts = sending.map(message => message.text);
      void this.record.run({conversation: this.conversation, text, sending: texts});
    }
  }
}
