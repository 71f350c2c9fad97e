import {memo, type ReactNode, useMemo} from 'react';
import {type JsxAST, parse, SvgAst, type SvgProps} from 'react-native-svg';
import {SvgView} from '@/components/atoms/SvgView';

interface LazySvgXmlProps extends SvgProps {
  /** The text of the drawing. */
  xml: string;
  /** In place of a text that is no drawing. */
  placeholder?: ReactNode;
}

export const LazySvgXml = memo(function LazySvgXml({
  xml,
  placeholder,
  ...drawingProps
}: LazySvgXmlProps) {
  const drawing = useMemo(() => parseDrawing(xml), [xml]);
  return drawing ? <SvgAst ast={drawing} override={drawingProps} /> : <SvgView svg={placeholder} />;
});

function parseDrawing(xml: string): JsxAST | null {
  try {
    // The parser accepts a file that was cut off.
    return xml.includes('</svg>') ? parse(xml) : null;
  } catch {
    return null;
  }
}
