import type {StackCardStyleInterpolator, StackNavigationOptions} from '@react-navigation/stack';

/** Fades a page in and out while the one beneath stays in place. */
const forFade: StackCardStyleInterpolator = ({current}) => ({
  cardStyle: {opacity: current.progress},
});

export const fade = {
  animation: 'fade',
  cardStyleInterpolator: forFade,
} satisfies StackNavigationOptions;

export const horizontalSlide = {animation: 'slide_from_right'} satisfies StackNavigationOptions;

/** Slides up like a sheet. The page beneath stays visible. */
export const transparentSheet = {
  presentation: 'transparentModal',
  animation: 'slide_from_bottom',
  headerShown: false,
  cardStyle: {backgroundColor: 'transparent'},
  // Also with another sheet above this one.
  detachPreviousScreen: false,
} satisfies StackNavigationOptions;

export const flatHeader = {
  headerShadowVisible: false,
  headerStyle: {elevation: 0, shadowOpacity: 0, borderBottomWidth: 0},
} satisfies StackNavigationOptions;

/** For every stack. */
export const stackOptions = {
  // In the browser a card would otherwise grow with its content and scroll the whole page.
  cardStyle: {flex: 1},
  // Else iPhones keep room for a text beside the arrow, on both sides of the title.
  headerBackButtonDisplayMode: 'minimal',
} satisfies StackNavigationOptions;

export const withoutHeader = {headerShown: false} satisfies StackNavigationOptions;
export const withoutGestures = {gestureEnabled: false} satisfies StackNavigationOptions;
