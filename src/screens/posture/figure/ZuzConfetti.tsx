import {useIsFocused} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {Animated, Easing, StyleSheet, View} from 'react-native';
import {ConfettiAnimation} from '@/assets/animations/pairing';
import {Portal} from '@/components/dialogs/sheetLayer/Portal';
import {automationIDs} from '@/constants/automationIDs';
import {Animation} from '@/platform/animation';
import {useNewest} from '@/utils/useNewest';

interface ZuzConfettiProps {
  isVisible: boolean;
  /** The shower is over. */
  onClose: () => void;
}

/** ms of one shower. */
const DURATION = 3800;
const SHOWERS = 2;

/** Rains over the whole screen, but over no other page. What lies beneath can be used meanwhile. */
export function ZuzConfetti({isVisible, onClose}: ZuzConfettiProps) {
  const isFocused = useIsFocused();
  const [progress] = useState(() => new Animated.Value(0));
  const newestOnClose = useNewest(onClose);

  useEffect(() => {
    if (!isVisible) {
      return;
    }
    // Not `Animated.loop`, which doesn't tell its end while the native driver runs it.
    const rain = (showersLeft: number) => {
      progress.setValue(0);
      Animated.timing(progress, {
        toValue: 1,
        duration: DURATION,
        easing: Easing.linear,
        useNativeDriver: true,
      }).start(({finished}) => {
        if (finished && showersLeft > 1) {
          rain(showersLeft - 1);
        } else if (finished) {
          newestOnClose.current();
        }
      });
    };
    rain(SHOWERS);
    return () => progress.stopAnimation();
  }, [isVisible, progress]);

  return isVisible ? (
    <Portal level="decoration">
      <View
        pointerEvents="none"
        // The animation needs its view to come to an end.
        style={[styles.screen, !isFocused && styles.hidden]}
        testID={automationIDs.zuzConfetti}
      >
        <Animation
          progress={progress}
          resizeMode="cover"
          source={ConfettiAnimation}
          style={styles.rain}
        />
      </View>
    </Portal>
  ) : null;
}

const styles = StyleSheet.create({
  // Above the tab bar.
  screen: {...StyleSheet.absoluteFill, bottom: 60},
  hidden: {opacity: 0},
  rain: {flex: 1},
});
