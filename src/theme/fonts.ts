/** Font families by weight, under the names that the app registers them with. */
export const fonts = {
  regular: 'Gilroy-Regular',
  medium: 'Gilroy-Medium',
  semiBold: 'Gilroy-SemiBold',
} as const;

export type FontFamily = (typeof fonts)[keyof typeof fonts];
