import {IS_ORVELLO} from '@/constants/appConstants';
import type {AnalyticsProperties} from './types';

/** The app, as the event-ingestion endpoint knows it. */
export const eventSource = IS_ORVELLO ? 'ORVELLO_APP' : 'KINDRA_APP';

/** Types of events that have no name of their own. */
export const eventType = {identify: 'identify', track: 'track'} as const;

/** One event with everything that its destinations may want to know. */
export interface KafkaEventMetadata {
  event_type: string;
  event_properties: AnalyticsProperties;
  user_id: string;
  /** Absent when the event is a user's registration. */
  user_properties?: AnalyticsProperties;
  segment_properties: AnalyticsProperties;
}
