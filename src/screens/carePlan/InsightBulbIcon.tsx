import {Circle, G, Path, Svg, type SvgProps} from 'react-native-svg';

export const InsightBulbIcon = (props: SvgProps) => (
  <Svg fill="none" height={38} viewBox="0 0 38 38" width={38} {...props}>
    <Circle cx={19} cy={19} fill="#F57C00" fillOpacity={0.8} r={19} />
    <G stroke="#fff" strokeLinecap="round" strokeLinejoin="round" strokeWidth={1.8}>
      <Path d="M16 24.5v-1.7c0-1-.5-1.8-1.2-2.6a5.8 5.8 0 1 1 8.4 0c-.7.8-1.2 1.6-1.2 2.6v1.7z" />
      <Path d="M17 28h4" />
      <Path d="M19 6.5v1.6M10.2 10.1l1.2 1.1M27.8 10.1l-1.2 1.1M7 17.5h1.6M29.4 17.5H31" />
    </G>
  </Svg>
);
