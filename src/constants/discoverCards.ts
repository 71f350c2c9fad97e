/** The tab of the Discover page that a card is about. */
export const DiscoverCardTab = {
  UPPER_BACK: 'upper-back',
  LOWER_BODY: 'lower-body',
  CORE_STRENGTH: 'core-strength',
  PAIN_POINTS: 'pain-points',
} as const;
export type DiscoverCardTab = (typeof DiscoverCardTab)[keyof typeof DiscoverCardTab];

/** One card a week. The next card is found by position `id`, so ids count from 1 in this order. */
export const discoverCardWeeklyContent = [
  {id: 1, text: 'discovery_upper_back', svg: 'UpperBack', tab: DiscoverCardTab.UPPER_BACK},
  {id: 2, text: 'discovery_lower_body', svg: 'LowerBody', tab: DiscoverCardTab.LOWER_BODY},
  {id: 3, text: 'discovery_core', svg: 'Core', tab: DiscoverCardTab.CORE_STRENGTH},
  {id: 4, text: 'discovery_pain_points', svg: 'PainPoints', tab: DiscoverCardTab.PAIN_POINTS},
] as const;

/** `text` is a catalogue key and `svg` the name of a drawing in `discoverImages`. */
export type DiscoverCardContent = (typeof discoverCardWeeklyContent)[number];
