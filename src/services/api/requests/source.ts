/** Which app a log-in or a change of the user comes from. */
export const source = 'mobile_msk';
