import Svg, {
  Circle,
  ClipPath,
  Defs,
  Ellipse,
  G,
  Path,
  Pattern,
  Rect,
  type SvgProps,
} from 'react-native-svg';
import {phone} from '@/platform/phone';
import {BODY_CONTOURS, BODY_MIDDLE, BODY_OUTLINE, BODY_SIZE} from './bodyOutline';

type BodyPart =
  | 'head'
  | 'neck'
  | 'shoulder'
  | 'upperback'
  | 'lowerback'
  | 'elbow'
  | 'wrist'
  | 'hip'
  | 'leg'
  | 'knees'
  | 'ankle';

interface Highlight {
  part: BodyPart;
  /** Middle and size of what is tinted. x counts from the body's middle, to both sides of it. */
  area: readonly [x: number, y: number, width: number, height: number];
  /** Of the area's corners. */
  radius: number;
  /** Top left corners. */
  badges: readonly (readonly [x: number, y: number])[];
  badgeColor: string;
}

const TEAL = '#3A6770';
const DARK_TEAL = '#0C6478';

/** The later ones cover the earlier. */
const HIGHLIGHTS: readonly Highlight[] = [
  {
    part: 'shoulder',
    area: [48, 97, 46, 50],
    radius: 22,
    badges: [
      [74, 80],
      [171, 80],
    ],
    badgeColor: TEAL,
  },
  {part: 'upperback', area: [0, 121, 74, 62], radius: 14, badges: [[122, 111]], badgeColor: TEAL},
  {part: 'neck', area: [0, 60, 60, 26], radius: 0, badges: [[121, 54]], badgeColor: TEAL},
  {part: 'elbow', area: [56, 168, 34, 38], radius: 0, badges: [[69, 158]], badgeColor: TEAL},
  {part: 'wrist', area: [68, 234, 34, 40], radius: 0, badges: [[189, 227]], badgeColor: DARK_TEAL},
  {part: 'lowerback', area: [0, 192, 86, 50], radius: 0, badges: [[122, 180]], badgeColor: TEAL},
  {part: 'hip', area: [27, 236, 42, 46], radius: 21, badges: [[88, 223]], badgeColor: TEAL},
  {part: 'leg', area: [25, 298, 44, 78], radius: 20, badges: [[96, 288]], badgeColor: TEAL},
  {part: 'knees', area: [22, 350, 34, 40], radius: 17, badges: [[144, 338]], badgeColor: TEAL},
  {part: 'ankle', area: [21, 418, 34, 36], radius: 17, badges: [[102, 403]], badgeColor: DARK_TEAL},
  {part: 'head', area: [0, 24, 48, 50], radius: 0, badges: [[122, 15]], badgeColor: DARK_TEAL},
];

const LINE = '#175664';
const TINT = '#D8E6E9';

/** Names within the drawing. Every figure has the same under them. */
const SILHOUETTE = 'humanBodySilhouette';
const DOTS = 'humanBodyDots';

interface HumanBodyFigureProps extends SvgProps {
  bodyparts?: {readonly [part in BodyPart]?: boolean};
}

/** Somebody who faces us, with a tint and a check mark on each of the given parts. */
export const HumanBodyFigure = ({bodyparts = {}, ...root}: HumanBodyFigureProps) => (
  <Svg {...BODY_SIZE} viewBox={`0 0 ${BODY_SIZE.width} ${BODY_SIZE.height}`} {...root}>
    <Defs>
      <ClipPath id={SILHOUETTE}>
        <Path d={BODY_OUTLINE} />
      </ClipPath>
      <Pattern height={8} id={DOTS} patternUnits="userSpaceOnUse" width={8}>
        <Circle cx={2} cy={2} fill={DARK_TEAL} r={1} />
        <Circle cx={6} cy={6} fill={DARK_TEAL} r={1} />
      </Pattern>
    </Defs>
    <G opacity={0.5}>
      <Ellipse cx={BODY_MIDDLE} cy={462.5} fill="black" fillOpacity={0.2} rx={44.5} ry={13.5} />
    </G>
    <Path
      d={BODY_OUTLINE}
      fill="none"
      opacity={phone.os === 'android' ? 0.4 : 0.2}
      stroke={LINE}
      strokeLinecap="round"
      strokeLinejoin="round"
      strokeWidth={4}
    />
    {/* Covers the inner half of the outline. */}
    <Path d={BODY_OUTLINE} fill="white" />
    <Path
      d={BODY_CONTOURS}
      fill="none"
      opacity={0.2}
      stroke={LINE}
      strokeLinecap="round"
      strokeLinejoin="round"
      strokeWidth={2}
    />
    {HIGHLIGHTS.filter(({part}) => bodyparts[part]).map(highlight => (
      <HighlightedPart key={highlight.part} {...highlight} />
    ))}
  </Svg>
);

function HighlightedPart({area: [x, y, width, height], radius, badges, badgeColor}: Highlight) {
  const sides = x === 0 ? [0] : [-x, x];
  return (
    <>
      <G clipPath={`url(#${SILHOUETTE})`}>
        {sides.map(side => {
          const shape = {
            x: BODY_MIDDLE + side - width / 2,
            y: y - height / 2,
            width,
            height,
            rx: radius,
          };
          return (
            <G key={side}>
              <Rect {...shape} fill={TINT} />
              <Rect {...shape} fill={`url(#${DOTS})`} opacity={0.2} />
            </G>
          );
        })}
      </G>
      {badges.map(([left, top]) => (
        <G key={left} transform={`translate(${left} ${top})`}>
          <Rect fill="white" height={24} rx={12} width={24} />
          <Circle cx={12} cy={12} fill={badgeColor} r={10} />
          <Path
            d="M7.3 12.3L10.7 15.7L17 9"
            fill="none"
            stroke="white"
            strokeLinecap="round"
            strokeLinejoin="round"
            strokeWidth={2.2}
          />
        </G>
      ))}
    </>
  );
}
