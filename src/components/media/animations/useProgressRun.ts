import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';
import {useNewest} from '@/utils/useNewest';

interface Run {
  from: number;
  to: number;
  /** ms */
  duration: number;
  /** Whether the target was reached, or something stopped the run. Not called once the owner is gone. */
  onEnd: (isReached: boolean) => void;
}

/** A number that moves evenly to its targets; its owner is drawn again at each step. */
export function useProgressRun(
  start: number,
  useNativeDriver: boolean,
  onStep?: (progress: number) => void,
) {
  const [progress, setProgress] = useState(start);
  const [motion] = useState(() => ({value: new Animated.Value(start), hasOwner: true}));
  const newest = useNewest({useNativeDriver, onStep});

  useEffect(() => {
    motion.hasOwner = true;
    const listener = motion.value.addListener(({value}) => {
      setProgress(value);
      newest.current.onStep?.(value);
    });
    return () => {
      motion.hasOwner = false;
      motion.value.removeListener(listener);
      motion.value.stopAnimation();
    };
  }, [motion]);

  const run = ({from, to, duration, onEnd}: Run) => {
    // Ends a run that is still under way, with its report.
    motion.value.setValue(from);
    Animated.timing(motion.value, {
      toValue: to,
      duration,
      easing: Easing.linear,
      useNativeDriver: newest.current.useNativeDriver,
    }).start(({finished}) => {
      if (motion.hasOwner) {
        onEnd(finished);
      }
    });
  };

  return {progress, run};
}
