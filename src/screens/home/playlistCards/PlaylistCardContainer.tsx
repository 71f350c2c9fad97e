import {type NavigationProp, type RouteProp, useIsFocused} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useEffect, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {PlaylistItemType} from '@/constants/playlistConstants';
import type {PlaylistRecord} from '@/database/playlistSchemas';
import {useLater} from '@/hooks/useLater';
import {usePlaylistDialog} from '@/screens/playlist/usePlaylistDialog';
import {Analytics} from '@/services/analytics/Analytics';
import type {MainStackParams} from '@/services/navigation/routes';
import type {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import type {RootStore} from '@/stores/RootStore';
import {PlaylistCard} from './PlaylistCard';

interface PlaylistCardContainerProps {
  route: RouteProp<MainStackParams, 'Home'>;
  navigation: NavigationProp<MainStackParams, 'Home'>;
  store: RootStore;
  loadingState: PlaylistState;
}

/** ms that the row takes to turn a page */
const PAGE_TURN = 400;

/** The playlists side by side. The app turns the pages, not the user. */
export const PlaylistCardContainer = observer(function PlaylistCardContainer({
  route: {params: {isPlaylistFinished, isPlaylistInterrupted, togglePlaylistDialog} = {}},
  navigation,
  store,
  loadingState,
}: PlaylistCardContainerProps) {
  const {carePlanStore, userStore} = store;
  const {playlists, playlist} = carePlanStore;
  // Observed here: the list draws its items by itself.
  const {isTodayPLFinished, isZNTSensorless} = userStore;
  const {toggleDialog, dialog} = usePlaylistDialog(store, loadingState);
  const isFocused = useIsFocused();
  const later = useLater();
  const list = useRef<FlatList<PlaylistRecord>>(null);
  const [page, setPage] = useState(0);

  useEffect(() => {
    if (!isFocused) {
      toggleDialog(false);
    }
  }, [isFocused, toggleDialog]);

  // Back from a workout that was broken off.
  useEffect(() => {
    if (isPlaylistInterrupted) {
      toggleDialog(true);
    }
    navigation.setParams({isPlaylistInterrupted: false});
  }, [isPlaylistInterrupted, navigation, toggleDialog]);

  useEffect(() => {
    if (isFocused && togglePlaylistDialog) {
      toggleDialog(true);
      navigation.setParams({togglePlaylistDialog: false});
    }
  }, [isFocused, togglePlaylistDialog, navigation, toggleDialog]);

  const isFinished = isPlaylistFinished === true;
  const wasShownAsDone = useRef(false);
  useEffect(() => {
    if (!isFinished) {
      wasShownAsDone.current = false;
    } else if (isFocused && !wasShownAsDone.current) {
      // Once for each workout: by the next time another playlist may be open.
      wasShownAsDone.current = true;
      if (carePlanStore.isEveryItemDone) {
        carePlanStore.setIsDone(PlaylistItemType.PLAYLIST);
      } else {
        // A refresh has opened the next playlist meanwhile.
        navigation.setParams({isPlaylistFinished: false});
      }
    }
  }, [isFinished, isFocused, carePlanStore, navigation]);

  const turnTo = (index: number, animated: boolean) => {
    list.current?.scrollToIndex({index, animated});
    setPage(index);
  };

  const goOn = () => {
    // Without the list there is no playlist, and `MSKHome` ends the celebration.
    if (list.current) {
      // A refresh can have changed them since the card that calls this was drawn.
      turnTo(carePlanStore.playlists.length - 1, true);
      later(PAGE_TURN, () => navigation.setParams({isPlaylistFinished: false}));
    }
  };

  const turnToFirst = useEffectEvent(() => turnTo(0, false));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the open playlist comes first
  useLayoutEffect(() => turnToFirst(), [playlist]);

  const open = ({title, code}: PlaylistRecord) => {
    void Analytics.sendEvent(AnalyticEvents.today_playlist_tapped, {
      [AnalyticProperties.playlistTitle]: title,
      [AnalyticProperties.playlistCode]: code,
    });
    toggleDialog(true);
  };

  return (
    <>
      <FlatList
        data={playlists}
        getItemLayout={getItemLayout}
        horizontal
        keyExtractor={getKey}
        pagingEnabled
        ref={list}
        renderItem={({item, index}) => (
          <View aria-hidden={index !== page} style={styles.page}>
            <PlaylistCard
              carePlanStore={carePlanStore}
              isTodayPLFinished={isTodayPLFinished}
              isZNTSensorless={isZNTSensorless}
              item={item}
              loadingState={loadingState}
              onAnimationEnd={goOn}
              onPress={open}
            />
          </View>
        )}
        scrollEnabled={false}
        showsHorizontalScrollIndicator={false}
        style={styles.list}
      />
      {dialog}
    </>
  );
});

const getKey = ({id}: PlaylistRecord) => String(id);

const getItemLayout = (_: unknown, index: number) => ({
  length: SCREEN_WIDTH,
  offset: SCREEN_WIDTH * index,
  index,
});

const styles = StyleSheet.create({
  list: {flexGrow: 0},
  // Room for the shadow.
  page: {width: SCREEN_WIDTH, paddingTop: 4, paddingBottom: 8},
});
