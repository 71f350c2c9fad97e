import {observer} from 'mobx-react-lite';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Text} from '@/components/common/Text';
import {TextButton} from '@/components/common/TextButton';
import {automationIDs} from '@/constants/automationIDs';
import {SensorState, useTavo} from '@/hooks/useTavo';
import {
  goToPostureSAOnboardingPostConnection,
  type PairingNavigator,
} from '@/services/navigation/goToPostureSAOnboardingPostConnection';
import {typography} from '@/theme/typography';
import {SAProgress} from './SAProgress';

interface PostureSAPairAndConnectHeaderProps {
  navigation: PairingNavigator;
}

/** Stands over the pairing of a new user's sensor, until the sensor is connected. */
export const PostureSAPairAndConnectHeader = observer(function PostureSAPairAndConnectHeader({
  navigation,
}: PostureSAPairAndConnectHeaderProps) {
  const {tavoDeviceState} = useTavo();
  const {top} = useSafeAreaInsets();
  const visibility = {opacity: tavoDeviceState === SensorState.CONNECTED ? 0 : 1};

  return (
    <View style={[styles.header, {paddingTop: top + 10}]}>
      <View style={styles.row}>
        <Text accessibilityRole="header" style={[styles.title, visibility]}>
          sensor_connection
        </Text>
        <TextButton
          accessible
          onPress={() => goToPostureSAOnboardingPostConnection(true, navigation)}
          styleText={[styles.skip, visibility]}
          testID={automationIDs.pairingSensorSkipButton}
        >
          skip
        </TextButton>
      </View>
      <SAProgress containerStyle={visibility} tavoDeviceState={tavoDeviceState} />
    </View>
  );
});

const styles = StyleSheet.create({
  header: {gap: 12, paddingHorizontal: 24, paddingBottom: 12},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  title: {...typography.body_medium.DarkGreySemiBold, flexShrink: 1},
  skip: typography.body_medium.GreyRegular,
});
