import type {PlainObject} from './objects';

/** "Pain Points Card" becomes "pain_points card": reports rely on only the first space changing. */
export const analyticsText = (text?: string): string | undefined =>
  text?.toLowerCase().replace(' ', '_');

/** Changes the event's own properties: absent ones go, texts take their analytics form. */
export function transformAnalyticsPayload(properties: PlainObject): void {
  for (const [key, value] of Object.entries(properties)) {
    if (value === null || value === undefined) {
      delete properties[key];
    } else if (typeof value === 'string') {
      properties[key] = analyticsText(value);
    }
  }
}
