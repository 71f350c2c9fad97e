import type {PageData} from './types';

/** The simulated pages leave nothing behind. */
export const pageData: PageData = {
  clear: async () => {},
};
