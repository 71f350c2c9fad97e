import type {ComponentType, PropsWithChildren} from 'react';

/** Tells all pages in it how much of the window the phone's notch and the system's bars take. */
export type SafeAreaRoot = ComponentType<PropsWithChildren>;
