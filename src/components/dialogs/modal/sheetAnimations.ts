import type {Animated, ViewStyle} from 'react-native';

type AnimatedStyle = Animated.WithAnimatedValue<Pick<ViewStyle, 'opacity' | 'transform'>>;

/** How a sheet looks on its way between hidden (0) and up (1). */
const slide = (progress: Animated.Value, screenHeight: number): AnimatedStyle => ({
  transform: [
    {translateY: progress.interpolate({inputRange: [0, 1], outputRange: [screenHeight, 0]})},
  ],
});

const fade = (progress: Animated.Value): AnimatedStyle => ({opacity: progress});

export const sheetAnimations = {
  slideInUp: slide,
  slideOutDown: slide,
  fadeIn: fade,
  fadeOut: fade,
};

export type SheetEntrance = 'slideInUp' | 'fadeIn';
export type SheetExit = 'slideOutDown' | 'fadeOut';
