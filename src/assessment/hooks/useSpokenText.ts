import {useEffect, useState} from 'react';
import {AudioService} from '@/services/audio/AudioService';
import {SpokenCues} from '@/services/audio/SpokenCues';

/**
 * Speaks each new text while the page is in front. When the page goes on to a screen without a text, the
 * last one is still spoken to its end.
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
