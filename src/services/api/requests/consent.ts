import {ApiService} from '../ApiService';

// The records of the policies belong to the store that keeps them, so the caller names their types.

export const getPolicies = <Answer>(params: {brand: string; locale: string}): Promise<Answer> =>
  ApiService.get('/consent/policies', {params});

/** The policies that the user has yet to agree to. */
export const getPendingConsentDecisions = <Answer>(params: {locale: string}): Promise<Answer> =>
  ApiService.get('/consent', {params});

export const submitConsentDecision = (
  decision: object,
  params: {locale: string},
): Promise<unknown> => ApiService.post('/consent', decision, {params});
