export interface Message {
  id: number;
  /** ms */
  at: number;
  to: string;
  code: string;
  link?: string;
}

const KEPT_MESSAGES = 50;

/** The text messages and e-mails that the backend would send; the control panel shows them. */
export class Outbox {
  /** Newest first. */
  messages: Message[] = [];
  private count = 0;

  send(message: Pick<Message, 'to' | 'code' | 'link'>): void {
    this.count += 1;
    const sent = {id: this.count, at: Date.now(), ...message};
    this.messages = [sent, ...this.messages].slice(0, KEPT_MESSAGES);
  }
}
