import type {EventType} from '@/constants/itemEventTypes';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {type PlaylistAnswer, parseRom} from '@/utils/parseRom';
import {ApiService} from '../ApiService';

/** How the user found a playlist; both values are those of a slider. */
export interface PlaylistFeedback {
  playlistId: number;
  difficulty: number;
  pain: number;
  /** ISO time of the answer. */
  dt: string;
}

export interface ItemAction {
  item_id: number;
  /** Local time with its offset. */
  dt: string;
  action: EventType;
}

export const getPlaylist = async (params: {amount: number}): Promise<PlaylistAnswer> => {
  Logger.log(LogSeverity.INFO, LogTag.PLAYLIST, QAEvents.PLAYLIST_FETCH);
  return parseRom(await ApiService.get<PlaylistAnswer>('/playlist', {params}));
};

/** What the user did with the items of a playlist. */
export const sendEvents = (actions: ItemAction[]): Promise<unknown> =>
  ApiService.post('/item/action', actions);

/** The feedback is kept and sent again until the server has taken it. */
export const createPlaylistFeedback = (feedback: PlaylistFeedback[]): Promise<unknown> =>
  ApiService.post('/playlist/feedback', feedback, {isInternetRetry: true});
