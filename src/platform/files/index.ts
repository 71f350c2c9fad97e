import {Paths} from 'expo-file-system';
import type {Files} from './types';

export const files: Files = {
  documentsFolder: Paths.document.uri.replace(/^file:\/\//, '').replace(/\/$/, ''),
};
