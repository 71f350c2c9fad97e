/** The font files by the family names that the text styles use, for the font loader. */
export const fonts = {
  'Gilroy-Regular': require('./Gilroy-Regular.ttf'),
  'Gilroy-Medium': require('./Gilroy-Medium.ttf'),
  'Gilroy-SemiBold': require('./Gilroy-SemiBold.ttf'),
};
