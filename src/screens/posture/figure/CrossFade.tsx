/*
 * Fades from one picture to the next when the id changes; new children under the same id are
 * simply drawn. The new picture fades in from 0 to 200 ms, and the old one fades out from 150 to
 * 350 ms and is then removed.
 */
import {type ReactNode, useEffect, useState} from 'react';
import {Animated, StyleSheet} from 'react-native';
import {useNewest} from '@/utils/useNewest';

/** ms */
const FADE_DURATION = 200;
/** ms. The old picture stays until the new one covers it, so that nothing shines through. */
const LEAVING_DELAY = 150;

interface Picture {
  id: string;
  content: ReactNode;
}

/** Shows a picture; one with another id takes its place softly. */
export function CrossFade({id, children}: {id: string; children: ReactNode}) {
  const newest = useNewest<Picture>({id, content: children});
  const [shownId, setShownId] = useState(id);
  const [old, setOld] = useState<Picture>();
  // Setting state while rendering makes React render again at once, before anything is shown.
  // newest.current must still hold the previous picture here; with the new one in it, old.id would
  // equal id and nothing would fade out.
  if (id !== shownId) {
    setShownId(id);
    setOld(newest.current);
  }
  return (
    <>
      {old && old.id !== id && (
        <Fading isLeaving key={old.id} onGone={() => setOld(undefined)}>
          {old.content}
        </Fading>
      )}
      <Fading isComing={old !== undefined} key={id}>
        {children}
      </Fading>
    </>
  );
}

interface FadingProps {
  isComing?: boolean;
  isLeaving?: boolean;
  onGone?: () => void;
  children: ReactNode;
}

function Fading({isComing = false, isLeaving = false, onGone, children}: FadingProps) {
  // Read on mount only. The first picture has no old one and starts fully visible; later ones
  // start at 0.
  const [opacity] = useState(() => new Animated.Value(isComing ? 0 : 1));
  const newestOnGone = useNewest(onGone);
  useEffect(() => {
    Animated.timing(opacity, {
      toValue: isLeaving ? 0 : 1,
      duration: FADE_DURATION,
      delay: isLeaving ? LEAVING_DELAY : 0,
      useNativeDriver: true,
    }).start(({finished}) => finished && newestOnGone.current?.());
  }, [opacity, isLeaving]);
  // Stopping reports finished as false, so onGone is not called. Otherwise, on a quick change from
  // A to B to C, the end of A's fade would clear old and cut off B.
  useEffect(() => () => opacity.stopAnimation(), [opacity]);
  return <Animated.View style={[styles.picture, {opacity}]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({picture: StyleSheet.absoluteFill});
