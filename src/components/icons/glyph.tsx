import type {LucideIcon} from 'lucide-react-native';
import {callerColor, type Drawing} from './Drawing';

interface GlyphLook {
  color: string;
  /** Points; the height too, unless given. */
  width?: number;
  height?: number;
  /** In units of the 24-unit grid that the shape is drawn on. */
  lineWidth?: number;
  opacity?: number;
}

/** A small line icon of the icon library, in the size and colour that one name stands for. */
export function glyph(
  Shape: LucideIcon,
  {color, width = 24, height = width, lineWidth = 1.75, opacity}: GlyphLook,
): Drawing {
  return function Glyph({fill, stroke, color: lineColor, strokeWidth, ...root}) {
    return (
      <Shape
        width={width}
        height={height}
        opacity={opacity}
        {...root}
        color={callerColor({fill, stroke, color: lineColor}) || color}
        strokeWidth={strokeWidth ?? lineWidth}
      />
    );
  };
}
