/*
 * Builds one line of text about a broken asset, with its place in the plan as JSON, and hands it
 * to Logger under the playlist tag.
 */
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {type LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';

interface Named {
  id?: number | string | null;
  name?: string | null;
}

/** Where in the plan the user is. */
export interface PlanPlace {
  carePlan?: Named | null;
  currentBlock?: Named | null;
  playlist?: {id: number; ordinal: number} | null;
}

/**
 * A missing record gives two undefined values, which JSON.stringify leaves out, so an unknown
 * block is written as {}.
 */
const nameOf = (record: Named | null | undefined) => ({Id: record?.id, Name: record?.name});

/** Nothing is logged until the plan is known. */
export function logCorruptedAsset(
  severity: LogSeverity,
  {carePlan, currentBlock, playlist}: PlanPlace,
  item: {id: number | string; name: string},
  asset: {type?: string; link?: string},
): void {
  // The block isn't required here: a report without one is still logged.
  if (!carePlan || !playlist) {
    return;
  }
  const report = {
    CP: nameOf(carePlan),
    Block: nameOf(currentBlock),
    PL: {Id: playlist.id, Ordinal: playlist.ordinal},
    item,
    asset,
  };
  const text = `${LogEventProps.ERROR}: ${JSON.stringify(report)}`;
  Logger.log(severity, LogTag.PLAYLIST, QAEvents.SKIP_CORRUPTED_ASSET, text);
}
