import {createNavigationContainerRef} from '@react-navigation/native';
import type {AppRoutes} from './routes';

/** The app's one navigation container, for code outside the screens. Empty until it is on show. */
export const navigationRef = createNavigationContainerRef<AppRoutes>();
