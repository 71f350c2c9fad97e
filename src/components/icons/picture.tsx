import {type SvgProps, SvgXml} from 'react-native-svg';
import {callerColor, type Drawing} from './Drawing';

/**
 * A component that draws an SVG file. What the file paints in `currentColor` takes the caller's
 * colour, else `color`, else the one that the file's root names.
 */
export const picture =
  (source: string, color?: SvgProps['color']): Drawing =>
  props => {
    const tint = callerColor(props) || color;
    return <SvgXml xml={source} {...given(props)} {...(tint && {color: tint})} />;
  };

/** An absent property must not hide the file's own value. */
function given(props: SvgProps): SvgProps {
  return Object.fromEntries(Object.entries(props).filter(([, value]) => value != null));
}
