/*
 * Shows the welcome page of posture training, with an optional video and a button that starts the
 * training. While the page is mounted, it switches a connected sensor to posture mode, also one
 * that connects later. The button leads to the web introduction if a sensor is connected, and
 * otherwise to the pages that connect one. The video is a layer over this page, not a page of its
 * own, so the back button and the closing cross have to deal with it here.
 */
import {useFocusEffect, useNavigation} from '@react-navigation/native';
import {useCallback, useEffect, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {PostureOnboardingLottie} from '@/assets/animations';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {AnimationSingle} from '@/components/media/animations';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {POSTURE_KINDRA_VIDEO} from '@/constants/postureConstants';
import {ConnectionMode} from '@/device/sensorCodes';
import {useBackHandler} from '@/hooks/useBackHandler';
import {useTavo} from '@/hooks/useTavo';
import {settings} from '@/platform/settings';
import {usePostureMode} from '@/screens/posture/usePostureMode';
import {useOnboardingPrefix} from '@/screens/webView/useOnboardingPrefix';
import {Analytics} from '@/services/analytics/Analytics';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {navigateToVelmoWebView, resetToHome} from '@/services/navigation/navigationUtils';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {unawaited} from '@/utils/unawaited';
import {FlatLoadingButton} from './FlatLoadingButton';

const screenName = AnalyticScreens.PostureOnboarding;

/**
 * Nothing waits for the event to be sent, so reporting can't hold up a tap.
 */
const report = (event: string) => void Analytics.sendEvent(event, {screenName});

/** Leads people who exercise into posture training. */
export const PostureOnboarding = withStores(function PostureOnboarding({
  store: {userStore, language},
}: StoreProps) {
  const navigation = useNavigation();
  const insets = useSafeAreaInsets();
  const {isConnected, currentDevice} = useTavo();
  const {getUrl} = useOnboardingPrefix();
  // Depends on the language. If a change of language gives another address, the effect below
  // listens for that video instead.
  const video = POSTURE_KINDRA_VIDEO(language);
  // While true, the video covers the page and the button that opens it is not drawn.
  const [isVideoOpen, setIsVideoOpen] = useState(false);
  // Starts as true, so the button stays disabled until the listener below has delivered an asset.
  const [isVideoLoading, setIsVideoLoading] = useState(true);

  // The effect returns what addEventListener returns, so React calls that to unsubscribe when the
  // video changes or the page goes. A report without an asset puts the button back to loading.
  useEffect(
    () => AssetsRepository.addEventListener(video, asset => setIsVideoLoading(!asset)),
    [video],
  );

  usePostureMode(currentDevice);
  // Depends on the device, so a sensor that connects after the page has opened is switched as
  // well. Without a sensor nothing is sent.
  useEffect(() => {
    // Also while the page that connects the sensor lies above this one.
    unawaited('Switching to posture mode', currentDevice?.setMode(ConnectionMode.POSTURE));
  }, [currentDevice]);
  // Runs at each return to this page, not only at mounting. useCallback is needed here:
  // useFocusEffect runs again whenever it gets a new function, which would otherwise be on every
  // render.
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: another sensor counts as a new visit
    useCallback(() => userStore.setIsExercisingWithSensor(true), [userStore, currentDevice]),
  );

  const openVideo = () => {
    report(AnalyticEvents.posture_video_tapped);
    setIsVideoOpen(true);
  };
  const closeVideo = () => {
    report(AnalyticEvents.posture_video_closed);
    setIsVideoOpen(false);
  };

  // While the video is open, the back button closes only the video. Otherwise false lets the usual
  // way back go ahead.
  useBackHandler(() => {
    if (isVideoOpen) {
      closeVideo();
    }
    // Still the value from this render: closeVideo changes the state only for the next one, so the
    // handler returns true after closing the video.
    return isVideoOpen;
  });

  // Both ways pass on the same starting point, which tells the next pages that the user came from
  // here.
  const activate = () => {
    const startingPoint = StartingPoint.PostureOnboardingScreen;
    if (isConnected) {
      navigateToVelmoWebView(navigation, {
        url: getUrl(settings.POSTURE_ONBOARDING_URL),
        provideToken: false,
        isHeaderShown: false,
        startingPoint,
      });
    } else {
      // Someone who has paired a sensor before only has to connect it; others pair one first.
      const screen = userStore.hasPaired ? 'Connect' : 'PairAndConnect';
      navigation.navigate('ConnectionStack', {screen, params: {startingPoint}});
    }
  };

  return (
    <View style={[styles.screen, {paddingTop: insets.top, paddingBottom: insets.bottom + 24}]}>
      <View style={styles.header}>
        <View testID={automationIDs.postureOnboardingCrossIcon}>
          <IconButton
            mode={IconButtonModes.close}
            onPress={() => {
              closeVideo();
              resetToHome(navigation);
            }}
          />
        </View>
        <Text
          accessibilityRole="header"
          style={styles.heading}
          testID={automationIDs.postureOnboardingHeaderText}
        >
          posture_header
        </Text>
        <View style={styles.balance} />
      </View>
      <ScrollView contentContainerStyle={styles.page}>
        <Text style={styles.title} testID={automationIDs.postureOnboardingWelcomeText}>
          welcome_to_posture
        </Text>
        <Text style={styles.text} testID={automationIDs.postureOnboardingHabitsText}>
          poor_posture_habits
        </Text>
        {!isVideoOpen && !AssetsRepository.isAbsent(video) && (
          <FlatLoadingButton
            containerStyle={styles.video}
            label="interplay_between_posture"
            loading={isVideoLoading}
            onPress={openVideo}
            testId={automationIDs.postureOnboardingInterplayText}
          />
        )}
        <View style={styles.animation}>
          <AnimationSingle
            isLoop
            source={PostureOnboardingLottie}
            style={StyleSheet.absoluteFill}
            testID={automationIDs.postureOnboardingAnimation}
          />
        </View>
      </ScrollView>
      <Button
        analyticsProps={{type: AnalyticEvents.posture_activate_tapped, screen: screenName}}
        onPress={activate}
        style={styles.button}
        testID={automationIDs.activatePostureModeBtn}
      >
        activate_posture_mode
      </Button>
      {isVideoOpen && (
        <LazyAsset
          style={StyleSheet.absoluteFill}
          url={video}
          videoProps={{
            headerTitle: '',
            desc: 'How does posture affect health',
            index: 1,
            length: 1,
            withPlanProgressIndication: false,
            // Sent when the video has loaded, not at the tap. A video that never loads leaves a
            // tapped event without a start.
            onLoad: () => report(AnalyticEvents.posture_video_start),
            onSkip: closeVideo,
            // A video watched to its end reports two events, complete and then closed, whereas a
            // skipped one reports only closed.
            onComplete: () => {
              report(AnalyticEvents.posture_video_complete);
              closeVideo();
            },
          }}
        />
      )}
    </View>
  );
});

/**
 * The page grows to fill a tall screen but can become longer and scroll when letters are large.
 * The animation takes the height that is left. It lies absolutely in its view and gives that view
 * no height, so the minimum height keeps it visible when nothing is left over.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: 56,
    paddingHorizontal: 16,
  },
  heading: {...typography.subtitle.DarkSemiBold, flexShrink: 1, textAlign: 'center'},
  // As wide as the cross, so that the title stands in the middle.
  balance: {width: 32},
  page: {flexGrow: 1, alignItems: 'center', paddingTop: 8, paddingBottom: 16},
  title: {...typography.title.DarkSemiBold, marginHorizontal: 24, textAlign: 'center'},
  text: {
    ...typography.body_medium.DarkGreyRegular,
    marginTop: 12,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  video: {marginTop: 20, marginHorizontal: 16},
  animation: {flex: 1, alignSelf: 'stretch', minHeight: calcHeight(220), marginTop: 16},
  button: {marginTop: 16, marginHorizontal: 24},
});
