import {convertEndpointKeys, EndpointType, NON_CONVERTIBLE_USER_KEYS} from '@/utils/keyConversion';

// The paths of the user are the ones that the client leaves alone: some of their keys keep their names.

export const toUserBody = (fields: object): unknown =>
  convertEndpointKeys(fields, NON_CONVERTIBLE_USER_KEYS, EndpointType.REQUEST);

/** The caller knows what its path answers. */
export const fromUserAnswer = <Answer>(answer: unknown): Answer =>
  convertEndpointKeys(answer, NON_CONVERTIBLE_USER_KEYS, EndpointType.RESPONSE) as Answer;
