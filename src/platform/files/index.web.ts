import type {Files} from './types';

export const files: Files = {documentsFolder: '/simulated-phone/documents'};
