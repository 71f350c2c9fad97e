import type {InferOutput} from 'valibot';
import {convertEndpointKeys, EndpointType, NON_CONVERTIBLE_USER_KEYS} from '@/utils/keyConversion';
import {type AnswerSchema, readAnswer} from '../readAnswer';

// The paths of the user are the ones that the client leaves alone: some of their keys keep their names.

export const toUserBody = (fields: object): unknown =>
  convertEndpointKeys(fields, NON_CONVERTIBLE_USER_KEYS, EndpointType.REQUEST);

export const fromUserAnswer = <Schema extends AnswerSchema>(
  schema: Schema,
  answer: unknown,
): InferOutput<Schema> =>
  readAnswer(schema, convertEndpointKeys(answer, NON_CONVERTIBLE_USER_KEYS, EndpointType.RESPONSE));
