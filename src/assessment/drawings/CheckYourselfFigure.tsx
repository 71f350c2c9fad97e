import Svg, {Path, type SvgProps} from 'react-native-svg';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {BODY_OUTLINE} from './bodyOutline';

/** Fits between the marks at the corners of the camera's picture. */
const HEIGHT = SCREEN_HEIGHT * 0.6;
const ASPECT = 165 / 462;

/** The outline over the camera's picture into which users fit their body. */
export const CheckYourselfFigure = (root: SvgProps) => (
  <Svg height={HEIGHT} viewBox="52 -1 165 462" width={HEIGHT * ASPECT} {...root}>
    <Path
      d={BODY_OUTLINE}
      fill="white"
      fillOpacity={0.12}
      stroke="white"
      strokeDasharray="9 7"
      strokeLinecap="round"
      strokeLinejoin="round"
      strokeWidth={3}
    />
  </Svg>
);
