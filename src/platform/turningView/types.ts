import type {ViewProps} from 'react-native';

/** A view that turns evenly to each new angle, without JavaScript on the way. */
export interface TurningViewProps extends ViewProps {
  degrees: number;
  /** ms that each turn takes. */
  duration: number;
}
