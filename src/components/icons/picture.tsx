import {type JsxAST, parse, SvgAst, type SvgProps} from 'react-native-svg';
import {callerColor, type Drawing} from './Drawing';

/**
 * A component that draws an SVG file. What the file paints in `currentColor` takes the caller's
 * colour, else `color`, else the colour of the file's root element. Illustrations get the brand's
 * colour; the one in their file only serves its designer.
 */
export function picture(source: string, color?: SvgProps['color']): Drawing {
  let drawing: JsxAST | null = null;

  return props => {
    drawing ??= parse(source);
    const tint = callerColor(props) || color;
    return <SvgAst ast={drawing} override={{...given(props), ...(tint && {color: tint})}} />;
  };
}

/** Drops properties that are undefined, which would override the file's own values. */
function given(props: SvgProps): SvgProps {
  return Object.fromEntries(Object.entries(props).filter(([, value]) => value != null));
}
