import {Client, cacheExchange, type DocumentInput, fetchExchange} from '@urql/core';
import {BASE_API_TIMEOUT} from '@/constants/appConstants';
import {settings} from '@/platform/settings';
import type {AppLanguage} from '@/utils/languages';
import {withTimeout} from '@/utils/withTimeout';

/** For builds without a content service. Names under `.invalid` never resolve. */
const NOWHERE = 'https://content.invalid';

/** Waits for the whole body, too, so that the time limit covers it. */
async function fetchWhole(...request: Parameters<typeof fetch>): Promise<Response> {
  const response = await fetch(...request);
  return new Response(await response.text(), response);
}

/** The service that holds the videos to discover. */
export class GraphQLContent {
  language: AppLanguage = 'en';

  /** Remembers each answer until the app ends. */
  readonly instance = new Client({
    url: settings.HYGRAPH_URL || NOWHERE,
    preferGetMethod: false,
    fetch: (address, request) =>
      withTimeout(fetchWhole(address, request), BASE_API_TIMEOUT, 'The content service'),
    exchanges: [cacheExchange, fetchExchange],
    fetchOptions: () => ({headers: {authorization: '', 'gcms-locales': this.getLanguage()}}),
  });

  // Public; the app itself doesn't use it.
  query<Data>(document: DocumentInput<Data>) {
    return this.instance.query(document, {}).toPromise();
  }

  setLanguage(language: AppLanguage): void {
    this.language = language;
  }

  /** Which languages a text may come in, the best first. */
  getLanguage(): string {
    return this.language === 'es' ? 'es,en' : 'en';
  }
}

export const GraphQLService = new GraphQLContent();
