import {requireNativeModule} from 'expo';
import type {PageData} from './types';

export const pageData: PageData = {
  /** The module stands in modules/page-data. */
  clear: async () => requireNativeModule<PageData>('PageData').clear(),
};
