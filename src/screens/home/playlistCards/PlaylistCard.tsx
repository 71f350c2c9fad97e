import {observer} from 'mobx-react-lite';
import {useEffect} from 'react';
import {Animated, Easing, StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Card} from '@/components/common/Card';
import {SHADOW_STYLE} from '@/components/common/shadowStyle';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import type {PlaylistRecord} from '@/database/playlistSchemas';
import {useGlide} from '@/hooks/useGlide';
import {useTranslation} from '@/i18n/useTranslation';
import {PlaylistEngageView} from '@/screens/playlist/PlaylistEngageView';
import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import type {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';
import {useNewest} from '@/utils/useNewest';
import {FOOTER_HEIGHT, PlaylistCardFooter} from './PlaylistCardFooter';

interface PlaylistCardProps {
  item: PlaylistRecord;
  onPress: (item: PlaylistRecord) => void;
  carePlanStore: CarePlanStore;
  /** The card has shown for a while that its playlist is done. */
  onAnimationEnd: () => void;
  /** The user has finished one today; these are for the next time. */
  isTodayPLFinished: boolean;
  isZNTSensorless: boolean;
  loadingState: PlaylistState;
}

/** One playlist of the plan. */
export const PlaylistCard = observer(function PlaylistCard({
  item,
  onPress,
  carePlanStore,
  onAnimationEnd,
  isTodayPLFinished,
  isZNTSensorless,
  loadingState,
}: PlaylistCardProps) {
  const {t, language} = useTranslation();
  const doneOpacity = useDoneBanner(item.isDone, onAnimationEnd);
  const day = t(isTodayPLFinished ? 'next' : 'today').toLocaleUpperCase(language);
  return (
    <Card
      cardStyle={[styles.card, item.isDone && styles.doneCard]}
      onPress={() => onPress(item)}
      shadowStyle={SHADOW_STYLE.SHADOW_REGULAR}
    >
      <Text options={{day, order: item.ordinal}} style={styles.order}>
        playlist_order
      </Text>
      <PlaylistEngageView
        firstEngageHeaderFont={styles.welcome}
        isFirstPlaylist={carePlanStore.isFirstPlaylist && item.id === carePlanStore.playlist?.id}
        isZNTSensorless={isZNTSensorless}
        title={item.title}
        titleStyle={styles.title}
        topImage={item.assets?.topImage}
      />
      <PlaylistCardFooter carePlanStore={carePlanStore} item={item} loadingState={loadingState} />
      <Animated.View
        aria-hidden={!item.isDone}
        pointerEvents="none"
        style={[styles.doneBanner, {opacity: doneOpacity}]}
      >
        <SvgView svg={<icons.IconCheckCircle />} />
        <Text style={typography.body_large.WhiteSemiBold}>done</Text>
      </Animated.View>
    </Card>
  );
});

/** ms */
const DONE_DELAY = 200;
const DONE_FADE = 400;
const DONE_PAUSE = 3000;

/** The opacity of the banner that comes up once the playlist is done. */
function useDoneBanner(isDone: boolean, onEnd: () => void): Animated.Value {
  const newestOnEnd = useNewest(onEnd);
  useEffect(() => {
    if (isDone) {
      // Also runs when the card has gone: the home page waits for the end of the celebration.
      setTimeout(() => newestOnEnd.current(), DONE_DELAY + DONE_FADE + DONE_PAUSE);
    }
  }, [isDone]);
  return useGlide(isDone ? 1 : 0, {
    from: 0,
    delay: DONE_DELAY,
    duration: DONE_FADE,
    easing: Easing.linear,
  });
}

const {fontSize} = typography.title.DarkMedium;
// Two lines have to fit on narrow screens, in Spanish too.
const titleSize = {fontSize: Math.min(fontSize, calcWidth(fontSize))};

const styles = StyleSheet.create({
  card: {paddingTop: 20},
  doneCard: {borderWidth: 1, borderColor: colors.correct},
  order: {...typography.caption.GreySemiBold, marginBottom: 8, textAlign: 'center'},
  welcome: {...typography.title.DarkMedium, ...titleSize},
  title: {...typography.title.DarkSemiBold, ...titleSize, marginHorizontal: 16},
  doneBanner: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: FOOTER_HEIGHT,
    borderBottomLeftRadius: 15,
    borderBottomRightRadius: 15,
    backgroundColor: colors.green_form,
  },
});
