/** The kinds of request that the verification-code screen sends. */
export const RequestTypes = {resendCode: 'resendCode', verifyCode: 'verifyCode'} as const;
export type RequestTypes = (typeof RequestTypes)[keyof typeof RequestTypes];

/** ISO code of the country that phone fields start with. */
export const DEFAULT_COUNTRY_COUNTRYPICKER = 'US';
