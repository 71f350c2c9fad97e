import {looseObject, string} from 'valibot';
import {orMissing} from '@/utils/shapes';
import {ApiService} from '../ApiService';
import {readAnswer} from '../readAnswer';

const chatAccess = looseObject({token: orMissing(string())});

/** The access token of the coach chat; the chat client also asks here for a new one. */
export const getTwilioToken = async () =>
  readAnswer(chatAccess, await ApiService.get('/chat-token'));
