import {createContext, useContext} from 'react';
import {VexaRootStore} from './VexaRootStore';

/** The one root store of the assessment, for code outside its screens. */
export const instanceOfVexaRootStore = new VexaRootStore();

const VexaRootStoreContext = createContext(instanceOfVexaRootStore);

export const useVexaRootStore = (): VexaRootStore => useContext(VexaRootStoreContext);
