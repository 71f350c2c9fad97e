import {Client, cacheExchange, type DocumentInput, fetchExchange} from '@urql/core';
import {BASE_API_TIMEOUT} from '@/constants/appConstants';
import {settings} from '@/platform/settings';
import type {AppLanguage} from '@/utils/languages';
import {withTimeout} from '@/utils/withTimeout';

/** For builds without a content service. Names under `.invalid` never resolve. */
const NOWHERE = 'https://content.invalid';

/** The service that holds the videos to discover. */
export class GraphQLContent {
  language: AppLanguage = 'en';

  /** Remembers each answer until the app ends. */
  readonly instance = new Client({
    url: settings.HYGRAPH_URL || NOWHERE,
    preferGetMethod: false,
    fetch: (address, request) =>
      withTimeout(fetch(address, request), BASE_API_TIMEOUT, 'The content service'),
    exchanges: [cacheExchange, fetchExchange],
    fetchOptions: () => ({headers: {authorization: '', 'gcms-locales': this.getLanguage()}}),
  });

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
