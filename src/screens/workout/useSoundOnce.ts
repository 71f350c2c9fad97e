import {useEffect, useEffectEvent} from 'react';
import {AudioService} from '@/services/audio/AudioService';
import {playAndWait, prepareSound, type SoundOutcome} from '@/services/audio/playAndWait';

interface SoundOnce {
  /** Nothing plays before it is true. */
  isDue?: boolean;
  /** ms before the sound starts; it is loaded meanwhile. */
  delay: number;
  /** Always called, also without a sound, unless the page has gone. */
  onEnd: (outcome: SoundOutcome) => void;
}

/** Plays a page's sound once, for what is to follow it. */
export function useSoundOnce(
  url: string | null | undefined,
  {isDue = true, delay, onEnd}: SoundOnce,
): void {
  const goOn = useEffectEvent(onEnd);

  useEffect(() => {
    if (!isDue) {
      return;
    }
    const waiting = new AbortController();
    const start = async () => goOn(await playAndWait(url, waiting));
    const timer = setTimeout(start, delay);
    if (url) {
      // A failure is handled when the sound is to play.
      prepareSound(url).catch(() => {});
    }
    return () => {
      clearTimeout(timer);
      waiting.abort();
      if (url) {
        void AudioService.stop(url);
      }
    };
  }, [url, isDue, delay]);
}
