import {type JsxAST, parse, SvgAst, type SvgProps} from 'react-native-svg';
import {callerColor, type Drawing} from './Drawing';

/**
 * A component that draws an SVG file. What the file paints in `currentColor` takes the caller's
 * colour, else `color`, else the one that the file's root names. An illustration's own one is there
 * for its designer: the app gives it the brand's.
 */
export function picture(source: string, color?: SvgProps['color']): Drawing {
  let drawing: JsxAST | null = null;

  return props => {
    drawing ??= parse(source);
    const tint = callerColor(props) || color;
    return <SvgAst ast={drawing} override={{...given(props), ...(tint && {color: tint})}} />;
  };
}

/** An absent property must not hide the file's own value. */
function given(props: SvgProps): SvgProps {
  return Object.fromEntries(Object.entries(props).filter(([, value]) => value != null));
}
