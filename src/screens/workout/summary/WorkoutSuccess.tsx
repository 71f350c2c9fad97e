/*
 * Shows a looping animation and a closing text, plays a last sound, and goes to the home tab
 * without a tap. The route may bring the address of the sound, and this decides the timing. The
 * end of the sound and the back button both lead to `finishPlaylist`, so the home tab gets the
 * same parameter either way.
 */
import {type RouteProp, useRoute} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';
import {MirelDancingAnimation} from '@/assets/animations/celebration';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {AnimationSingle} from '@/components/media/animations';
import {useBackHandler} from '@/hooks/useBackHandler';
import {useLater} from '@/hooks/useLater';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import type {ExerciseStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {useSoundOnce} from '../useSoundOnce';

/** ms */
const SOUND_DELAY = 730;
/**
 * Counted from the end of the sound, not from the opening of the page.
 */
const HOME_DELAY = 2000;

/**
 * Stands outside the component because it needs nothing from it, and serves both the timer and the
 * back handler.
 */
const finishPlaylist = () => goToHomeTab({isPlaylistFinished: true});

/** The last page of a workout. It leads home by itself. */
export const WorkoutSuccess = withStores(function WorkoutSuccess({store}: StoreProps) {
  const {params} = useRoute<RouteProp<ExerciseStackParams, 'WorkoutSuccess'>>();
  // The route can be opened without parameters, so `params` itself may be undefined.
  const audioUrl = params?.audioUrl;
  const later = useLater();
  // With a sound, it starts after 730 ms, and the way home opens 2000 ms after its end. Without
  // one, both delays are 0, as there is nothing to wait for.
  useSoundOnce(audioUrl, {
    delay: audioUrl ? SOUND_DELAY : 0,
    onEnd: () => later(audioUrl ? HOME_DELAY : 0, finishPlaylist),
  });
  // Going back leaves for home at once instead of waiting for the sound. The returned true marks
  // the press as handled, so that the default action doesn't follow as well.
  useBackHandler(() => {
    finishPlaylist();
    return true;
  });

  return (
    <View style={styles.page}>
      <View style={styles.stage}>
        <View style={styles.background}>
          <icons.ExerciseBackground height="100%" preserveAspectRatio="none" width="100%" />
        </View>
        <AnimationSingle isLoop source={MirelDancingAnimation} style={styles.dancer} />
      </View>
      <LiveRegion style={styles.texts}>
        <Text accessibilityRole="header" style={styles.title}>
          workout_success_title
        </Text>
        <Text style={styles.subtitle}>
          {store.userStore.isZNTSensorless ? 'keep_up_work' : 'workout_success_subtitle'}
        </Text>
      </LiveRegion>
    </View>
  );
});

/** Its colour in the picture. */
const WALL = '#F2F7F8';

/**
 * The background begins at 45% of the stage and fills the lower 55%. The stage's own colour shows
 * above it.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    gap: 32,
    paddingBottom: calcHeight(80),
    backgroundColor: colors.white,
  },
  // The wall goes on above the picture of the room.
  stage: {flex: 1, alignItems: 'center', justifyContent: 'flex-end', backgroundColor: WALL},
  background: {...StyleSheet.absoluteFill, top: '45%'},
  dancer: {width: '100%', flexShrink: 1, aspectRatio: 1},
  texts: {gap: 8, paddingHorizontal: 24},
  title: {...typography.h4.OrangeSemiBold, textAlign: 'center'},
  subtitle: {...typography.body_large.DarkMedium, textAlign: 'center'},
});
