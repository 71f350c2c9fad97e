import {looseObject, nullable, nullish, number, pipe, string, transform, union} from 'valibot';
import type {OrvelloLegacyDataStatus} from '@/constants/apiConstants';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {prepareDataForLogging} from '@/utils/masking';
import {ApiService} from '../ApiService';
import {source} from './source';
import {fromUserAnswer, toUserBody} from './userKeys';

/** The user's posture history in the brand's former app, as far as the server has collected it. */
export interface OrvelloLegacyData {
  status: OrvelloLegacyDataStatus;
  data: {data: {hour: object; day: object; week: object; month: object; goals: LegacyGoal[]}};
}

export interface LegacyGoal {
  date: string;
  goal: number;
}

/** Whatever else is missing, the app must know whose record it is. */
const userAnswer = looseObject({
  userId: union([string(), number()]),
  // E.164. As a number it has lost its "+".
  phone: nullish(
    union([
      string(),
      pipe(
        number(),
        transform(digits => `+${digits}`),
      ),
    ]),
  ),
});

/** People who have not set anything yet have an empty configuration, or null. */
const configAnswer = looseObject({config: nullable(looseObject({}))});

// The user's record belongs to the store that keeps it, so the caller names its type.

export const getUser = async <User>(): Promise<User> =>
  fromUserAnswer(userAnswer, await ApiService.get('/user')) as User;
export const getUserRequest = getUser;

export const updateUser = (fields: object): Promise<unknown> =>
  ApiService.patch('/user', toUserBody({...fields, source}));

export const deleteUser = (): Promise<unknown> => ApiService.delete('/user');

export const getUserConfig = async <UserConfig>(): Promise<UserConfig> =>
  fromUserAnswer(configAnswer, await ApiService.get('/user/config')) as UserConfig;

// Public; the app itself doesn't use it.
export const setUserConfig = (value: {config: object}): Promise<unknown> => {
  const config = JSON.stringify(prepareDataForLogging(value.config));
  const text = `${LogEventProps.CONFIG}: ${config}`;
  Logger.log(LogSeverity.INFO, LogTag.USER, QAEvents.USER_CONFIG_WRITE, text);
  return ApiService.post('/user/config', toUserBody(value));
};

export const updateUserConfig = (fields: object): Promise<unknown> =>
  ApiService.post('/user/config', toUserBody({config: fields, source}));

export const getOrvelloPostureData = (): Promise<OrvelloLegacyData> =>
  ApiService.get('/orvello/user/legacy-data');
