import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {AssetsRepository, isSupportedMedium} from '@/services/assets/AssetsRepository';
import {AudioService} from '@/services/audio/AudioService';
import {prepareSound} from '@/services/audio/playAndWait';
import {Logger} from '@/services/logger/Logger';
import {extractUrls} from '@/utils/extractUrls';
import {withTimeout} from '@/utils/withTimeout';
import type {PlaylistItem} from './planHelpers';

/** Sounds come from the phone. Some players never say that a file is damaged. ms */
const SOUND_TIMEOUT = 1000;

const reportMissingMedium = (url: string) =>
  Logger.log(
    LogSeverity.ERROR,
    LogTag.PLAYLIST,
    QAEvents.PLAYLIST_START_FAILED,
    `${LogEventProps.ASSET_NAME}: ${url}`,
  );

/** Whether media of the item's pages are missing, and which of its sounds are on the phone. */
export function prepareAssets(item: PlaylistItem): {
  isAssetsNotReady: boolean;
  audioFiles: string[];
} {
  const urls = extractUrls(item).filter(isSupportedMedium);
  const missing = urls.filter(url => !AssetsRepository.isExist(url));
  missing.forEach(reportMissingMedium);
  const held = urls.filter(url => !missing.includes(url));
  return {
    isAssetsNotReady: missing.length > 0,
    audioFiles: [...new Set(held.filter(url => url.includes('mp3')))],
  };
}

/** A damaged sound must not keep the user from the exercise. */
export async function loadSounds(urls: readonly string[]): Promise<void> {
  if (urls.length === 0) {
    // Unloading the last sound ends the audio session of iPhones a moment later, and with it a lesson's film
    // that has begun meanwhile.
    await AudioService.stopAll();
    return;
  }
  await AudioService.unloadAudio().catch(() => {});
  for (const url of urls) {
    await withTimeout(prepareSound(url), SOUND_TIMEOUT, url).catch(() => reportMissingMedium(url));
  }
}
