import {ApiService} from '../ApiService';

/** The access token of the coach chat; the chat client also asks here for a new one. */
export const getTwilioToken = (): Promise<{token: string}> => ApiService.get('/chat-token');
