import {array, nullish, object, parse, unknown} from 'valibot';
import {PLAYLIST_REQUEST} from '@/constants/playlistConstants';
import {Database} from '@/database/Database';
import {type PlaylistRecord, PlaylistSchema} from '@/database/playlistSchemas';
import {readAnswer} from '@/services/api/readAnswer';
import {resetToRequest, switchCarePlanRequest} from '@/services/api/requests/carePlan';
import {getPlaylist} from '@/services/api/requests/playlist';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';
import {session} from '@/services/session';
import {sortByOrdinal} from '@/utils/lists';
import {listOf} from '@/utils/shapes';
import {withCatchLogger} from '@/utils/withCatchLogger';
import {keepDone} from './doneItems';

const answerSchema = object({playlists: nullish(array(unknown()))});

/** The playlists that the server hands out, and their copies in the phone's database. */
export class PlaylistRepository {
  /** The server's last answer had no playlists. That the phone has none does not mean as much. */
  isNothingLeft = false;
  /** In place of the stored ones when a full phone can't store them. They count until the app ends. */
  private unstored: PlaylistRecord[] | undefined;

  async refreshPL(isFromServer: boolean): Promise<PlaylistRecord[]> {
    if (isFromServer) {
      await this.fetchAndCachePlaylist();
    }
    return this.getPL();
  }

  /** Never rejects: without an answer the phone keeps what it has. */
  readonly fetchAndCachePlaylist = withCatchLogger('Error in refreshing playlist error')(
    async () => {
      await Database.openLocalConnection();
      const knowsAll = EventReportingService.trackKnowledge();
      const answer = await session.keep(getPlaylist(PLAYLIST_REQUEST));
      const {playlists} = readAnswer(answerSchema, answer);
      if (playlists) {
        this.replaceStored(playlists, knowsAll());
        this.isNothingLeft = playlists.length === 0;
      }
    },
  );

  /** Those that are still to be done, in the order of their ordinals. */
  async getPL(): Promise<PlaylistRecord[]> {
    await Database.openLocalConnection();
    return sortByOrdinal(this.readAll().filter(({isDone}) => !isDone));
  }

  async updatePL(playlist: PlaylistRecord): Promise<boolean> {
    this.replaceAll([...this.readAll().filter(({id}) => id !== playlist.id), playlist]);
    return true;
  }

  /** What is stored belongs to the person, and goes or stays with their other data. */
  forget(): void {
    this.isNothingLeft = false;
    this.unstored = undefined;
  }

  /** Makes a block or a playlist the current one, for testers. */
  resetTo(elementId: number): Promise<unknown> {
    return resetToRequest(elementId);
  }

  switchCP(difficulty: string, presentationId: number, areaId: number): Promise<unknown> {
    return switchCarePlanRequest({
      difficulty,
      presentation_id: presentationId,
      area_id: areaId,
    });
  }

  /**
   * All or nothing: without a playlist the user would seem to have finished the plan. What is done on the
   * phone stays done when the server did not know of everything yet.
   */
  private replaceStored(answer: readonly unknown[], knowsAll: boolean): void {
    const received = parse(listOf(PlaylistSchema), answer);
    if (answer.length > 0 && received.length === 0) {
      throw new Error('None of the playlists can be read');
    }
    this.replaceAll(knowsAll ? received : keepDone(received, this.readAll()));
  }

  /** Also those that are done. */
  private readAll(): PlaylistRecord[] {
    return this.unstored ?? Database.playlist?.getPlaylists() ?? [];
  }

  private replaceAll(playlists: PlaylistRecord[]): void {
    this.unstored = playlists;
    Database.transaction(() => {
      Database.playlist?.clearPlaylists();
      for (const playlist of playlists) {
        Database.playlist?.savePlaylist(playlist);
      }
    });
    this.unstored = undefined;
  }
}
