export interface ShadowStyle {
  shadowOpacity: number;
  /** Blur radius on iOS, elevation on Android. */
  shadowVal: number;
  shadowOffsetHeight?: number;
}

export const SHADOW_STYLE = {
  SHADOW_SMALL: {shadowOpacity: 0.2, shadowVal: 2},
  SHADOW_REGULAR: {shadowOpacity: 0.4, shadowVal: 5},
  SHADOW_LARGE: {shadowOpacity: 0.6, shadowVal: 7},
  SHADOW_SIT_STAND_CARD: {shadowOpacity: 20 / 255, shadowVal: 6, shadowOffsetHeight: 4},
} satisfies Record<string, ShadowStyle>;
