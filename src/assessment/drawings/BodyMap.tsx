import Svg, {Ellipse, G, Path, type SvgProps} from 'react-native-svg';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {BODY_CONTOURS, BODY_MIDDLE, BODY_OUTLINE} from './bodyOutline';

/** As wide as the screen: gauges and labels have their places by the screen's width. */
const WIDTH = 375;
const HEIGHT = 430;
const SCALE = 0.905;

/** In points. */
export const BODY_MAP_HEIGHT = (SCREEN_WIDTH * HEIGHT) / WIDTH;

/** The body on which the scores are shown. */
export const BodyMap = (root: SvgProps) => (
  <Svg height={BODY_MAP_HEIGHT} viewBox={`0 0 ${WIDTH} ${HEIGHT}`} width={SCREEN_WIDTH} {...root}>
    <G transform={`translate(${WIDTH / 2 - BODY_MIDDLE * SCALE} 3) scale(${SCALE})`}>
      <Ellipse cx={BODY_MIDDLE} cy={459} fill="#CFE0E4" rx={64} ry={8} />
      <Path d={BODY_OUTLINE} fill="#DCE9EC" />
      <Path
        d={BODY_CONTOURS}
        fill="none"
        stroke="#B4CFD6"
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={2}
      />
    </G>
  </Svg>
);
