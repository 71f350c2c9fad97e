import {createContext, useContext} from 'react';
import {RootStore} from './RootStore';

/** The one root store, for code outside the components. */
export const rootStore = new RootStore();

/** Needs no provider. Tests may put one around a component to give it a store of its own. */
export const StoreContext = createContext(rootStore);

export const useStore = (): RootStore => useContext(StoreContext);
