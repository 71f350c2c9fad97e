/*
 * Puts the home page together from the stores: a header, then either cards for the playlists on
 * the phone or a view for an empty phone. Network and server state feed the playlist loader, whose
 * loading state goes to the card, to the empty view by way of `toEmptyState`, and unchanged to the
 * offline notice. The route parameter `isPlaylistFinished` marks a playlist that is being shown as
 * done, and the wrapper uses it when it refreshes the plan. Two effects run beside the rendering:
 * one passes the token to the assessment module, the other clears that parameter.
 */
import {
  type NavigationProp,
  type RouteProp,
  useIsFocused,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {useEffect} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {setAnalyticsVexa, setUserAuthTokenVexa} from '@/assessment';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {FeatureType} from '@/constants/userConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {useNetworkState} from '@/hooks/useNetworkState';
import {useServerProbe} from '@/hooks/useServerProbe';
import {useTavo} from '@/hooks/useTavo';
import {DiscoveryCardWrapper} from '@/screens/discover/DiscoveryCardWrapper';
import {usePlaylistLoader} from '@/screens/playlist/usePlaylistLoader';
import {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';
import {Analytics} from '@/services/analytics/Analytics';
import type {MainStackParams, RootStackParams} from '@/services/navigation/routes';
import {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {colors} from '@/theme/colors';
import {findCurrent} from '@/utils/lists';
import {EmptyView} from './EmptyView';
import {MSKHomeHeaderContainer} from './header/MSKHomeHeaderContainer';
import {MSKHomeWrapper} from './MSKHomeWrapper';
import {NoInternetView} from './NoInternetView';
import {PlaylistCardContainer} from './playlistCards/PlaylistCardContainer';
import {PostureCardContainer} from './postureCard/PostureCardContainer';
import {useConsentCheck} from './useConsentCheck';
import {VexaCard} from './VexaCard';

/**
 * Joins Home's own navigation with `navigate` of the root stack, so one object serves targets in
 * both.
 */
type Navigation = NavigationProp<MainStackParams, 'Home'> &
  Pick<NavigationProp<RootStackParams>, 'navigate'>;

/** Home of the exercise programs: today's playlist, and where the user stands in the plan. */
export const MSKHome = withStores(function MSKHome({store}: StoreProps) {
  const {authStore, carePlanStore, userStore, postureStore, statsStore, language, vexaMode} = store;
  const {carePlan, currentBlock, carePlanComplete, playlists, playlist} = carePlanStore;
  const {isZNTSensorless} = userStore;
  const navigation = useNavigation<Navigation>();
  const route = useRoute<RouteProp<MainStackParams, 'Home'>>();
  const bottom = useBottomInset();
  const hasPictureRoom = useHasPictureRoom();
  const {isConnected} = useTavo();
  const {isOnline, isServerReachable} = useNetworkState();
  // Probes only while the phone has a network but the server counts as unreachable. Offline, a
  // probe could not succeed, and once the server is reachable the condition turns false.
  useServerProbe(isOnline && !isServerReachable);
  const isFocused = useIsFocused();
  const consentDialog = useConsentCheck(store);
  const loadingState = usePlaylistLoader(carePlanStore, {isOnline, isServerReachable});

  const {jwt} = authStore;
  // Runs on mount and whenever the token changes. Without a token it passes null, so the
  // assessment module does not keep the one from before.
  useEffect(() => {
    setUserAuthTokenVexa(jwt ?? null);
    setAnalyticsVexa(Analytics);
  }, [jwt]);

  // Stays undefined until the parameter is set. That matters below, where `??` falls back to
  // `carePlanComplete` for undefined but lets an explicit false stand.
  const isFinishedShown = route.params?.isPlaylistFinished;
  // Reduced to a boolean so that the effect below reruns when a playlist appears or goes, not each
  // time one replaces another.
  const hasPlaylist = playlist !== undefined;
  // With no playlist left there is nothing to show as done, so the parameter is reset; otherwise
  // the wrapper would go on being told that one is finished. It waits for the focus, so the
  // parameters do not change while another page is in front.
  useEffect(() => {
    if (isFocused && isFinishedShown && !hasPlaylist) {
      navigation.setParams({isPlaylistFinished: false});
    }
  }, [isFocused, isFinishedShown, hasPlaylist, navigation]);

  // Built once here because it is placed in one of two spots: fixed above the scroll view when
  // there is room, or inside it as the first item when there is not.
  const header = (
    <MSKHomeHeaderContainer
      blocksLength={carePlan?.blocks.length ?? 0}
      carePlanComplete={carePlanComplete}
      currentBlock={currentBlock}
      lang={language}
      navigation={navigation}
      postureGoalData={postureStore.uptimeGoalManager.postureGoalData}
      // Without a network the plan can be further on than the playlists on the phone.
      progressValue={(playlist ?? findCurrent(currentBlock?.playlists))?.ordinal}
      showStatsDatePicker={userStore.userFeatures === FeatureType.MSK_AND_POS}
      statsData={statsStore.stats}
    />
  );
  // The list of playlists decides before the loading state does: with one or more on the phone the
  // cards stay, even offline or during a refresh. `EmptyView` needs a list of length zero.
  return (
    <View style={styles.screen}>
      <BatteryWrapper
        isConnected={isConnected}
        isFocused={isFocused}
        screenName={AnalyticScreens.Home}
      >
        <MSKHomeWrapper
          isOnline={isOnline}
          isPlaylistFinished={isFinishedShown ?? carePlanComplete}
          store={store}
        >
          {hasPictureRoom && header}
          <ScrollView
            contentContainerStyle={[styles.page, {paddingBottom: bottom + TAB_BAR_HEIGHT + 24}]}
            showsVerticalScrollIndicator={false}
          >
            {/* With large letters on a low screen the cards need its place. */}
            {!hasPictureRoom && header}
            {playlists.length > 0 ? (
              <>
                <PlaylistCardContainer
                  loadingState={loadingState}
                  navigation={navigation}
                  route={route}
                  store={store}
                />
                {isZNTSensorless ? (
                  <DiscoveryCardWrapper navigation={navigation} />
                ) : (
                  <PostureCardContainer store={store} />
                )}
                {vexaMode && <VexaCard onPress={() => navigation.navigate('VexaAssessment')} />}
              </>
            ) : (
              <EmptyView
                isZntSensorless={isZNTSensorless}
                loadingState={toEmptyState(loadingState, carePlanStore.isPlanFinished)}
                navigation={navigation}
              />
            )}
          </ScrollView>
          <NoInternetView loadingState={loadingState} />
        </MSKHomeWrapper>
        {consentDialog}
      </BatteryWrapper>
    </View>
  );
});

/**
 * A phone without a playlist may only lack the server's answer, so only a finished plan is congratulated on.
 * While the server is asked for a new one, the congratulation stays.
 */
function toEmptyState(state: PlaylistState, isPlanFinished: boolean): PlaylistState {
  // Other states, such as NO_INTERNET, pass through unchanged. For the two named here the incoming
  // value no longer matters: CONGRATS_FINISH with an unfinished plan becomes LOADING_PLAYLIST, and
  // LOADING_PLAYLIST with a finished plan becomes CONGRATS_FINISH.
  const {LOADING_PLAYLIST, CONGRATS_FINISH} = PlaylistState;
  if (state !== LOADING_PLAYLIST && state !== CONGRATS_FINISH) {
    return state;
  }
  return isPlanFinished ? CONGRATS_FINISH : LOADING_PLAYLIST;
}

/**
 * `flexGrow` stretches the scrolled content to at least the height of the view, which gives the
 * messages in `EmptyView` room to centre themselves; longer content still scrolls.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  page: {flexGrow: 1, gap: 12, paddingTop: 4},
});
