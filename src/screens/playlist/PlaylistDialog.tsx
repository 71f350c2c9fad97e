/*
 * Shows the open playlist in a sheet: a header card, the rows joined by a vertical line, and a
 * strip with the button that starts or continues the workout. The items come from the care plan
 * store, while the loading state handed in by the caller decides whether the strip appears and
 * whether its button can be pressed. A press closes the sheet, reports the tap, asks the workout
 * for its next step and turns a connected sensor to exercise mode. Pictures the header can't get
 * are downloaded again through a counter that caps the attempts for an address.
 */
import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {useCallback, useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {Dialog} from '@/components/dialogs/Dialog';
import {DialogShadow} from '@/components/dialogs/modal/DialogShadow';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {NavigationOptions} from '@/constants/navigationOptions';
import {ConnectionMode} from '@/device/sensorCodes';
import {useTavo} from '@/hooks/useTavo';
import {useWorkout} from '@/screens/workout/useWorkout';
import {Analytics} from '@/services/analytics/Analytics';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import type {MainStackParams} from '@/services/navigation/routes';
import {MobileDevice} from '@/services/phone/MobileDevice';
import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import type {PlaylistItem as Item} from '@/stores/carePlan/planHelpers';
import type {RootStore} from '@/stores/RootStore';
import {colors} from '@/theme/colors';
import {percentHeight} from '@/utils/sizeUtils';
import {unawaited} from '@/utils/unawaited';
import {PlaylistCardInfo} from './PlaylistCardInfo';
import {LINE_INSET, PlaylistItem, TrackLine} from './PlaylistItem';
import {usePlaylistStatus} from './usePlaylistStatus';

/**
 * Whatever the caller passes beside these three props is the sheet's control and goes on to Modal
 * as it came.
 */
interface PlaylistDialogProps extends SheetControl {
  store: RootStore;
  onClose: () => void;
  loadingState: PlaylistState;
}

/** The open playlist, item by item, and the button that starts the workout. */
export const PlaylistDialog = observer(function PlaylistDialog({
  store: {carePlanStore, userStore},
  onClose,
  loadingState,
  ...sheet
}: PlaylistDialogProps) {
  // Read during the observer's render, so that MobX can draw the dialog again when one of these
  // observable values changes.
  const {playlist, playlistItems, isFirstPlaylist, isFirstExercise, isOngoing} = carePlanStore;
  const paddingBottom = useBottomInset() + 16;
  const reloadMedium = useMediaReloads();
  const start = useStart(carePlanStore);
  const {label, isLoading} = usePlaylistStatus(loadingState, isOngoing, isFirstExercise);

  // PlaylistItem is memoised and compares this function by identity. It changes with the number of
  // items and not with each render, so rows stay as they are until another index may have become
  // the last: with 5 items index 4 is last, with 6 it is index 5.
  const isLast = useCallback(
    (index: number) => index === playlistItems.length - 1,
    [playlistItems.length],
  );
  // The strip shows from LOADING_ASSETS upwards in the enum's order, so it can be visible before
  // the media are there. The button then carries its label and progress but takes no press.
  const isReady = loadingState === PlaylistState.LOADED;
  // The sheet is told to close before the workout is opened, so the two requests leave in that
  // order.
  const handleStart = () => {
    onClose();
    start();
  };

  // The playlist's id is the list's key: another playlist mounts a new list that begins at the
  // top, instead of keeping the old scroll position. Without a playlist there is neither list nor
  // header.
  return (
    <Modal {...sheet} displayName="PlaylistDialog" onClose={onClose}>
      <Dialog
        closeIconColor={colors.slate_grey}
        closeView={styles.close}
        containerStyle={styles.dialog}
        onClose={onClose}
        scrollable={false}
      >
        {playlist && (
          <FlatList
            contentContainerStyle={styles.content}
            data={playlistItems}
            initialNumToRender={2}
            ItemSeparatorComponent={ItemSeparator}
            key={playlist.id}
            keyExtractor={getKey}
            ListHeaderComponent={
              <PlaylistCardInfo
                isFirstPlaylist={isFirstPlaylist}
                isZNTSensorless={userStore.isZNTSensorless}
                onAssetError={reloadMedium}
                playListItem={playlist}
              />
            }
            maxToRenderPerBatch={10}
            renderItem={({item, index}) => (
              <PlaylistItem index={index} isLast={isLast} item={item} />
            )}
            showsVerticalScrollIndicator={false}
            style={styles.list}
            windowSize={8}
          />
        )}
        {loadingState >= PlaylistState.LOADING_ASSETS && (
          <DialogShadow style={[styles.action, {paddingBottom}]}>
            <Button
              disabled={!isReady}
              leading={<icons.IconPlay color={isReady ? colors.white : colors.slate_grey} />}
              loading={{status: isLoading, title: label}}
              onPress={handleStart}
              testID={
                isOngoing ? automationIDs.continueWorkoutButton : automationIDs.startWorkoutButton
              }
              testIDTitle={label}
              triggerAnalytics={false}
            >
              {label}
            </Button>
          </DialogShadow>
        )}
      </Dialog>
    </Modal>
  );
});

/**
 * FlatList wants strings as keys. Two items with the same id would share a key, so ids have to
 * differ within a playlist.
 */
const getKey = ({id}: Item) => String(id);

/**
 * Carries the line across the gap between two rows. It takes its colour from the item above: if
 * the first is done and the second isn't, the gap between them is already coloured as done.
 */
const ItemSeparator = ({leadingItem}: {leadingItem: Item}) => (
  <View style={styles.separator}>
    <TrackLine isDone={leadingItem.isDone} />
  </View>
);

/** Goes on with the workout where the user left it. */
function useStart({playlist}: CarePlanStore) {
  const navigation = useNavigation<NavigationProp<MainStackParams, 'Home'>>();
  const {next} = useWorkout();
  const {isConnected, currentDevice} = useTavo();

  // Made anew at each render, so a press works with the playlist and the connection of the latest
  // one.
  return () => {
    void Analytics.sendEvent(AnalyticEvents.playlist_lets_begin_tapped, {
      [AnalyticProperties.screenName]: AnalyticScreens.Home,
      [AnalyticProperties.playlistTitle]: playlist?.title,
      [AnalyticProperties.playlistCode]: playlist?.code,
    });
    // The first callback sets a parameter of the current Home route and opens no other screen.
    const opening = next(
      NavigationOptions.navigate,
      // The last item was done, but the app ended before the playlist was.
      () => navigation.setParams({isPlaylistFinished: true}),
      // The home page lets the phone lock itself again.
      () => MobileDevice.setIdleTimer(true),
    );
    unawaited('Opening the workout', opening);
    // The sensor's switch doesn't wait for the workout to open; both run side by side, each under
    // its own label.
    if (isConnected) {
      unawaited('Switching to exercise mode', currentDevice?.setMode(ConnectionMode.MSK));
    }
  };
}

const MAX_RELOADS = 4;

/** Downloads missing pictures anew, each only a few times for as long as the page lives. */
function useMediaReloads() {
  // The map is created once and changed in place. Counting therefore draws nothing again, and the
  // callback below keeps its identity.
  const [reloads] = useState(() => new Map<string, number>());
  return useCallback(
    (url: string) => {
      // The count goes up before the download begins. Calls for one address find 0, 1, 2 and 3 and
      // reload; the fifth finds 4 and does nothing. Other addresses have their own count.
      const count = reloads.get(url) ?? 0;
      if (count < MAX_RELOADS) {
        reloads.set(url, count + 1);
        AssetsRepository.reloadAsset(url);
      }
    },
    [reloads],
  );
}

/**
 * The list doesn't grow beyond its rows and stops at the given share of the screen's height, from
 * where it scrolls. The separator's margin must equal LINE_INSET, or its piece of line would stand
 * beside those in the rows.
 */
const styles = StyleSheet.create({
  dialog: {alignItems: 'stretch', paddingBottom: 0},
  close: {position: 'absolute', top: 0, right: 0, zIndex: 1, padding: 16},
  list: {flexGrow: 0, maxHeight: percentHeight(67)},
  content: {paddingTop: 20, paddingBottom: 24},
  separator: {height: 40, marginLeft: LINE_INSET, alignItems: 'flex-start'},
  action: {
    paddingTop: 16,
    paddingHorizontal: 24,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.white,
  },
});
