import {useNavigation} from '@react-navigation/native';
import type {StackNavigationProp} from '@react-navigation/stack';
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {FootedPage} from '@/components/templates/FootedPage';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {ConnectionStackParams} from '@/services/navigation/routes';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {useConnectionExits} from './useConnectionExits';

const screen = AnalyticScreens.sensorNoKit;

/** For users whose sensor is still on its way. */
export const KitWaiting = withStores(function KitWaiting({store: {peripheralStore}}: StoreProps) {
  const {navigate} = useNavigation<StackNavigationProp<ConnectionStackParams, 'KitWaiting'>>();
  const {continueWithoutSensor} = useConnectionExits(StartingPoint.PairAndConnectScreen);
  useEffect(() => peripheralStore.resetConnectAttempts, [peripheralStore]);

  return (
    <FootedPage
      contentStyle={styles.content}
      foot={
        <>
          <Button
            analyticsProps={{type: AnalyticEvents.kit_arrived_tapped, screen}}
            onPress={() => navigate('PairAndConnect')}
            testID={automationIDs.noKitSensorPairingButton}
          >
            my_kit_here
          </Button>
          <Button
            analyticsProps={{type: AnalyticEvents.exercise_without_sensor_tapped, screen}}
            mode="text"
            onPress={continueWithoutSensor}
            testID={automationIDs.noKitWorkoutWithoutSensorButton}
          >
            exercise_without_sensor
          </Button>
        </>
      }
    >
      <Text accessibilityRole="header" style={styles.title} testID={automationIDs.noKitTitle}>
        no_kit
      </Text>
      <Text style={styles.description} testID={automationIDs.noKitDescription}>
        no_kit_description
      </Text>
      {useHasPictureRoom() && (
        <SvgView
          style={styles.picture}
          svg={<icons.NoKit height="100%" style={StyleSheet.absoluteFill} width="100%" />}
          testID={automationIDs.noKitImage}
        />
      )}
    </FootedPage>
  );
});

const styles = StyleSheet.create({
  content: {paddingTop: calcHeight(16), paddingHorizontal: 24},
  title: {...typography.title.DarkSemiBold, textAlign: 'center'},
  description: {...typography.body_large.DarkGreyRegular, marginTop: 12, textAlign: 'center'},
  // Takes the room that is left, however little.
  picture: {flex: 1, marginTop: 16},
});
