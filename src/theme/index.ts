export {basePalette} from './basePalette';
export {brandColors, colors} from './colors';
export {fonts} from './fonts';
export {palette} from './palette';
export {createTextStyle, textStyle, typography} from './typography';
