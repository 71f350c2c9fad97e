/*
 * Turns a playlist loading state into the content that fills the page when there are no playlist
 * cards to show. The state alone selects the branch: a loader, one of two offline messages, a
 * congratulation with a discovery card below it, or a blank area. Nothing is kept between renders,
 * and navigation is used only in the congratulation branch.
 */
import type {NavigationProp} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';
import {VexaAssessmentType} from '@/assessment/constants/vocabulary';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {DiscoveryCardWrapper} from '@/screens/discover/DiscoveryCardWrapper';
import type {MainStackParams, RootStackParams} from '@/services/navigation/routes';
import {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {EmptyPlaylistCard} from './EmptyPlaylistCard';
import {HomeLoader} from './HomeLoader';

interface EmptyViewProps {
  loadingState: PlaylistState;
  /**
   * Narrowed to `navigate`, so a caller can pass its own navigation object without matching the
   * rest of the type.
   */
  navigation: Pick<NavigationProp<MainStackParams & RootStackParams>, 'navigate'>;
  /**
   * When left out it counts as false, which leads to the coach and not to an assessment.
   */
  isZntSensorless?: boolean;
}

/** What the home of the exercise programs shows in place of playlists. */
export function EmptyView({loadingState, navigation, isZntSensorless = false}: EmptyViewProps) {
  switch (loadingState) {
    case PlaylistState.LOADING_PLAYLIST:
      return <HomeLoader />;
    case PlaylistState.NO_INTERNET:
      return (
        <View style={styles.message}>
          <SvgView svg={offlinePicture} />
          <Text accessibilityRole="header" style={styles.title}>
            no_internet_connection
          </Text>
        </View>
      );
    // Shares the picture and the title style with the offline case, but adds a subtitle, since
    // here the phone may well have a network.
    case PlaylistState.SERVER_NOT_REACHABLE:
      return (
        <View style={styles.message}>
          <SvgView svg={offlinePicture} testID={automationIDs.noInternetConnectionImage} />
          <Text
            accessibilityRole="header"
            style={styles.title}
            testID={automationIDs.noInternetConnectionTitle}
          >
            server_not_reachable_title
          </Text>
          <Text style={styles.subtitle} testID={automationIDs.serverNotReachableSubtitle}>
            server_not_reachable_subtitle
          </Text>
        </View>
      );
    // The flag goes to the card and also decides the target of the press, so words and destination
    // agree: true gives "start_assessment" and opens a reassessment, false gives
    // "contact_my_coach" and opens Coach.
    case PlaylistState.CONGRATS_FINISH:
      return (
        <>
          <EmptyPlaylistCard
            isZntSensorless={isZntSensorless}
            onPress={() =>
              isZntSensorless
                ? navigation.navigate('VexaAssessment', {
                    assessmentType: VexaAssessmentType.REASSESSMENT,
                  })
                : navigation.navigate('Coach')
            }
          />
          <DiscoveryCardWrapper navigation={navigation} />
        </>
      );
    // A state without a case of its own ends here as an empty area, so a new member of
    // `PlaylistState` shows nothing until it gets a case.
    default:
      return <View style={styles.message} />;
  }
}

/**
 * Built once when the module loads and shared by both offline messages, so its size is not worked
 * out again on later renders. Height and width both go through `calcHeight`, so one function
 * scales both sides.
 */
const offlinePicture = (
  <icons.IconNoInternetConnection height={calcHeight(200)} width={calcHeight(240)} />
);

const styles = StyleSheet.create({
  message: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24},
  title: {...typography.title.OrangeSemiBold, textAlign: 'center'},
  subtitle: {...typography.body_large.DarkGreyRegular, textAlign: 'center'},
});
