import type {LoadModule} from './types';

export const loadModule: LoadModule = load => load();
