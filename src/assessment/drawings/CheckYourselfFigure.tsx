import Svg, {Path, type SvgProps} from 'react-native-svg';
import {BODY_OUTLINE} from './bodyOutline';

/** The outline over the camera's picture into which users fit their body. */
export const CheckYourselfFigure = (root: SvgProps) => (
  <Svg height="100%" viewBox="52 -1 165 462" width="100%" {...root}>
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
