import type {SegmentEvent, SegmentPlugin} from '@/platform/segment';
import {uxcam} from '@/platform/uxcam';
import {UXCAMService} from '../logger/UXCAMService';

/** Shows in the session recordings what goes to Segment. */
export class UXCamSegmentPlugin implements SegmentPlugin {
  identify({userId, traits}: SegmentEvent): void {
    if (userId) {
      uxcam.setUserIdentity(userId);
    }
    for (const [key, value] of Object.entries(traits ?? {})) {
      this.setUserProperty(key, value);
    }
  }

  setUserProperty(key: string, value: unknown): void {
    if (typeof value === 'string' || typeof value === 'number') {
      uxcam.setUserProperty(key, value);
    }
  }

  track({event = '', properties}: SegmentEvent): void {
    UXCAMService.logEvent(event, properties);
  }

  screen({name = ''}: SegmentEvent): void {
    uxcam.tagScreenName(name);
  }
}
