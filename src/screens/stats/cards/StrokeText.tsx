import {Svg, Text as SvgText} from 'react-native-svg';

interface StrokeTextProps {
  text: string;
  fontSize: number;
  fontFamily: string;
  color: string;
  strokeColor: string;
  strokeWidth: number;
}

/** Room for the outline and for what hangs below the line. */
const LINE_HEIGHT = 1.3;
const WIDTH_PER_LETTER = 0.8;

/** A short text with an outline, readable on whatever lies behind it. */
export function StrokeText({
  text,
  fontSize,
  fontFamily,
  color,
  strokeColor,
  strokeWidth,
}: StrokeTextProps) {
  const width = text.length * fontSize * WIDTH_PER_LETTER;
  const letters = {x: width / 2, y: fontSize, fontSize, fontFamily, textAnchor: 'middle'} as const;
  return (
    <Svg height={fontSize * LINE_HEIGHT} width={width}>
      {/* The outline is twice as wide as wanted: the letters cover its inner half. */}
      <SvgText {...letters} fill={strokeColor} stroke={strokeColor} strokeWidth={2 * strokeWidth}>
        {text}
      </SvgText>
      <SvgText {...letters} fill={color}>
        {text}
      </SvgText>
    </Svg>
  );
}
