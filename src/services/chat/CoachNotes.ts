import {COACH_NOTES} from '@/constants/storageKeys';
import {isRefusedForGood} from '@/services/refusals';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {Turns} from '@/utils/Turns';
import {ChatService} from './ChatService';

interface CoachNote {
  /** The writer. */
  userId: string;
  text: string;
}

/**
 * Resolves to whether the chat has taken the note. One that it refuses holds up none behind it, but waits on:
 * the reason can be the conversation, and the user may get another one.
 */
async function offer(text: string): Promise<boolean> {
  try {
    await ChatService.sendMessage(text);
    return true;
  } catch (error) {
    if (!isRefusedForGood(error)) {
      throw error;
    }
    return false;
  }
}

/** Takes out only one: the next workout's note can say the same. */
function withoutSent(notes: readonly CoachNote[], {userId, text}: CoachNote): CoachNote[] {
  const sent = notes.findIndex(note => note.userId === userId && note.text === text);
  return notes.filter((_, index) => index !== sent);
}

/**
 * What users tell their coach after a workout. A note waits on the phone until the chat has taken it:
 * there may be no network, and in some programs the chat starts only when it is opened.
 */
class NotesToCoach {
  private readonly deliveries = new Turns();

  /** Never rejects. */
  async send(note: CoachNote): Promise<void> {
    const isSameSession = session.track();
    try {
      await this.change(notes => [...notes, note]);
    } catch {
      // A full phone can't keep it.
      await ChatService.init();
      if (isSameSession()) {
        await ChatService.sendMessage(note.text).catch(() => {});
      }
      return;
    }
    if (isSameSession()) {
      await this.deliver(note.userId);
    }
  }

  /** Sends what waits of the signed-in user, one note after the other. Never rejects. */
  deliver(userId: string): Promise<void> {
    const isSameSession = session.track();
    return this.deliveries.take(async () => {
      // Otherwise it would reach the next user's coach.
      if (isSameSession()) {
        await this.sendWaiting(userId);
      }
    });
  }

  /** For an account that is gone. Never rejects. */
  discard(userId: string): Promise<void> {
    return this.change(notes => notes.filter(note => note.userId !== userId)).catch(() => {});
  }

  private async sendWaiting(userId: string): Promise<void> {
    try {
      const stored = await session.keep(AsyncStorage.get<CoachNote[]>(COACH_NOTES));
      const waiting = (stored ?? []).filter(note => note.userId === userId);
      if (waiting.length > 0 && !ChatService.subscribedChannel) {
        await session.keep(ChatService.init());
      }
      for (const note of waiting) {
        if (await session.keep(offer(note.text))) {
          await session.keep(this.change(notes => withoutSent(notes, note)));
        }
      }
    } catch (error) {
      console.warn(`A note to the coach waits: ${getErrorMessage(error)}`);
    }
  }

  private change(createNext: (notes: CoachNote[]) => CoachNote[]): Promise<void> {
    return AsyncStorage.update<CoachNote[]>(COACH_NOTES, notes => createNext(notes ?? []));
  }
}

export const CoachNotes = new NotesToCoach();
