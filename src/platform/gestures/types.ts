import type {ComponentType} from 'react';
import type {ViewProps} from 'react-native';

/** Has to stand around everything that is swiped or dragged. */
export type GestureRoot = ComponentType<ViewProps>;
