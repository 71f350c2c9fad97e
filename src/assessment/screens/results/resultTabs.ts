/** The tabs of the results, as reports name them. */
export const TAB_TYPE = {BODY: 'Body', INSIGHT: 'Insight'} as const;
export type TAB_TYPE = (typeof TAB_TYPE)[keyof typeof TAB_TYPE];
