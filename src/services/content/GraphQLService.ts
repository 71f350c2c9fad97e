import type {AppLanguage} from '@/utils/languages';

/** The service that holds the videos to discover. Nothing asks it yet; it knows the language to ask in. */
export class ContentService {
  language: AppLanguage = 'en';

  setLanguage(language: AppLanguage): void {
    this.language = language;
  }

  /** Which languages a text may come in, the best first. */
  getLanguage(): string {
    return this.language === 'es' ? 'es,en' : 'en';
  }
}

export const GraphQLService = new ContentService();
