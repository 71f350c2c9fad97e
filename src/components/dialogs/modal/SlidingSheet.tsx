import {type ReactElement, type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {
  Animated,
  Easing,
  KeyboardAvoidingView,
  type KeyboardAvoidingViewProps,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {colors} from '@/theme/colors';
import {useNewest} from '@/utils/useNewest';
import {CoveringView} from '../sheetLayer/CoveringView';
import {DialogShadow} from './DialogShadow';
import {type SheetEntrance, type SheetExit, sheetAnimations} from './sheetAnimations';

export interface SheetProps {
  /** What screen readers call it; the heading inside unless given. */
  label?: string;
  /** A press beside the sheet. The sheet stays up until its owner takes it down. */
  onClose?: () => void;
  /** The keyboard's Escape key, where there is one; without it the same as a press beside the sheet. */
  onEscape?: () => void;
  /** The sheet has slid in. */
  onModalShow?: () => void;
  hasBackdrop?: boolean;
  backdropOpacity?: number;
  customBackdrop?: ReactElement;
  animationIn?: SheetEntrance;
  animationOut?: SheetExit;
  /** ms */
  animationInTiming?: number;
  /** ms; at 0 the backdrop vanishes as soon as the sheet starts to leave. */
  backdropTransitionOutTiming?: number;
  avoidKeyboard?: boolean;
  /** Lets the content reach beyond the sheet's rounded corners. */
  overflow?: boolean;
  topBorderRadius?: number;
  fullscreen?: boolean;
  /** False for sheets that are no rectangle. */
  hasShadow?: boolean;
  children?: ReactNode;
}

interface SlidingSheetProps extends SheetProps {
  isUp: boolean;
  onHidden: () => void;
}

/** ms */
const EXIT_TIMING = 300;

/** A sheet on its way in, up, or on its way out. Once on its way out, it takes no more taps. */
export function SlidingSheet({
  isUp,
  label,
  onHidden,
  onClose,
  hasBackdrop = true,
  onEscape = hasBackdrop ? onClose : undefined,
  onModalShow,
  backdropOpacity = 0.5,
  customBackdrop,
  animationIn = 'slideInUp',
  animationOut = 'slideOutDown',
  animationInTiming = 300,
  backdropTransitionOutTiming = 0,
  avoidKeyboard = false,
  overflow = false,
  topBorderRadius = 16,
  fullscreen = false,
  hasShadow = true,
  children,
}: SlidingSheetProps) {
  const {height} = useWindowDimensions();
  const [sheetProgress] = useState(() => new Animated.Value(0));
  const [backdropProgress] = useState(() => new Animated.Value(0));

  const hasArrived = useRef(false);
  const reports = useNewest({onModalShow, onHidden});

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new timing must not start the movement again
  useEffect(() => {
    const animations = isUp
      ? [move(sheetProgress, 1, animationInTiming), move(backdropProgress, 1, animationInTiming)]
      : [
          move(sheetProgress, 0, EXIT_TIMING),
          move(backdropProgress, 0, backdropTransitionOutTiming),
        ];
    const animation = Animated.parallel(animations);
    hasArrived.current = false;
    animation.start(({finished}) => {
      if (finished) {
        hasArrived.current = isUp;
        isUp ? reports.current.onModalShow?.() : reports.current.onHidden();
      }
    });
    return () => animation.stop();
  }, [isUp]);

  const motion = sheetAnimations[isUp ? animationIn : animationOut](sheetProgress, height);
  const corners = {borderTopLeftRadius: topBorderRadius, borderTopRightRadius: topBorderRadius};
  const touches = isUp ? 'box-none' : 'none';
  const clipping = overflow ? undefined : styles.clipped;
  const Ground = hasShadow ? DialogShadow : View;
  const frame = fullscreen ? styles.fullscreen : styles.frame;

  return (
    <CoveringView label={label} onEscape={isUp ? onEscape : undefined} takesTaps={isUp}>
      {hasBackdrop && (
        <Animated.View style={[StyleSheet.absoluteFill, {opacity: backdropProgress}]}>
          <Pressable
            style={StyleSheet.absoluteFill}
            accessible={false}
            tabIndex={-1}
            // Ignores the second of two quick taps on the button that raised the sheet.
            onPress={() => hasArrived.current && onClose?.()}
          >
            {customBackdrop ?? <View style={[styles.backdrop, {opacity: backdropOpacity}]} />}
          </Pressable>
        </Animated.View>
      )}
      <SheetRoom
        enabled={avoidKeyboard}
        isFullscreen={fullscreen}
        pointerEvents={touches}
        style={frame}
      >
        <Animated.View style={[motion, frame]} pointerEvents={touches}>
          <Ground style={[corners, frame]}>
            <View style={[corners, clipping, frame]}>{children}</View>
          </Ground>
        </Animated.View>
      </SheetRoom>
    </CoveringView>
  );
}

/** Where the sheet may be. Its insets are those of the sheet layer: the page may lie within its own. */
function SheetRoom({
  isFullscreen,
  style,
  ...props
}: KeyboardAvoidingViewProps & {isFullscreen: boolean}) {
  const top = useContext(SafeAreaInsetsContext)?.top;
  return (
    <KeyboardAvoidingView
      behavior="padding"
      style={[style, !isFullscreen && {marginTop: top}]}
      {...props}
    />
  );
}

function move(progress: Animated.Value, toValue: number, duration: number) {
  return Animated.timing(progress, {
    toValue,
    duration,
    easing: toValue === 1 ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic),
    useNativeDriver: true,
  });
}

const styles = StyleSheet.create({
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: colors.black},
  clipped: {overflow: 'hidden'},
  fullscreen: {flex: 1, justifyContent: 'flex-end'},
  // As high as its content, and never under the status bar.
  frame: {flexShrink: 1, justifyContent: 'flex-end'},
});
