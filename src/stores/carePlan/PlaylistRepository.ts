import {array, nullish, object, parse, unknown} from 'valibot';
import {PLAYLIST_REQUEST} from '@/constants/playlistConstants';
import {Database} from '@/database/Database';
import {type PlaylistRecord, PlaylistSchema} from '@/database/playlistSchemas';
import {readAnswer} from '@/services/api/readAnswer';
import {resetToRequest, switchCarePlanRequest} from '@/services/api/requests/carePlan';
import {getPlaylist} from '@/services/api/requests/playlist';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';
import {session} from '@/services/session';
import {listOf} from '@/utils/shapes';
import {withCatchLogger} from '@/utils/withCatchLogger';
import {keepDone} from './doneItems';

const answerSchema = object({playlists: nullish(array(unknown()))});

/** The playlists that the server hands out, and their copies in the phone's database. */
export class PlaylistRepository {
  /** The server's last answer had no playlists. That the phone has none does not mean as much. */
  isNothingLeft = false;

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
    return Database.playlist?.getUndonePlaylists() ?? [];
  }

  async updatePL(playlist: PlaylistRecord): Promise<boolean> {
    return Database.playlist?.savePlaylist(playlist) ?? false;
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
    const stored = Database.playlist?.getPlaylists() ?? [];
    Database.transaction(() => {
      Database.playlist?.clearPlaylists();
      for (const playlist of knowsAll ? received : keepDone(received, stored)) {
        Database.playlist?.savePlaylist(playlist);
      }
    });
  }
}
