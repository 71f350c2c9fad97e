import {Line, Svg} from 'react-native-svg';
import {colors} from '@/theme/colors';

const HEIGHT = 1.5;

/** The line of the baseline, in the chart and in its legend. */
export const Dashes = ({width}: {width: number}) => (
  <Svg height={HEIGHT} width={width}>
    <Line
      stroke={colors.iconColor}
      strokeDasharray={[6, 1]}
      strokeWidth={HEIGHT}
      x2={width}
      y1={HEIGHT / 2}
      y2={HEIGHT / 2}
    />
  </Svg>
);
