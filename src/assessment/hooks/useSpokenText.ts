import {useEffect, useState} from 'react';
import {AudioService} from '@/services/audio/AudioService';
import {SpokenCues} from '@/services/audio/SpokenCues';

/**
 * Speaks a text as soon as the page has one. It goes on when the page has none after it, and ends when
 * the page is not in front.
 */
export function useSpokenText(url: string | null | undefined, isInFront: boolean): SpokenCues {
  const [voice] = useState(() => new SpokenCues());

  useEffect(() => {
    if (isInFront) {
      return () => {
        voice.stop();
        void AudioService.unloadAudio();
      };
    }
  }, [voice, isInFront]);

  useEffect(() => {
    if (url && isInFront) {
      void AudioService.unloadAudio();
      voice.start([url], 0);
    }
  }, [voice, url, isInFront]);

  return voice;
}
