import {makeAutoObservable} from 'mobx';

/** The conversation with the user's coach. The app can't join it yet: no message ever arrives. */
export class CoachChat {
  unreadMessages = false;

  constructor() {
    makeAutoObservable(this, {}, {autoBind: true});
  }

  async init(): Promise<void> {}
}

export const ChatService = new CoachChat();
