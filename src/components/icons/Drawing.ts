import type {ComponentType} from 'react';
import type {SvgProps} from 'react-native-svg';

/**
 * What every icon and picture takes. A colour (`color`, `stroke` or `fill`) recolours the main shape;
 * everything else reaches the root and wins over the drawing's own value.
 */
export type DrawingProps = SvgProps;

export type Drawing = ComponentType<DrawingProps>;

/** The colour that the caller asks for. `stroke` wins over `fill`. */
export const callerColor = ({color, stroke, fill}: DrawingProps) => color || stroke || fill;
