import type {DrawingProps} from './Drawing';
import {namedIcons} from './namedIcons';
import {SvgIconRenderer} from './SvgIconRenderer';

interface SvgIconProps extends DrawingProps {
  /** A key of `namedIcons`; any other draws nothing. */
  name?: string;
}

export const SvgIcon = (props: SvgIconProps) => <SvgIconRenderer {...props} svgs={namedIcons} />;
