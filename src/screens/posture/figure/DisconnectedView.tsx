/*
 * Shows a line of text and a button that leads to connecting the sensor; the press goes to
 * onConnectSensor, and the owner does the rest. The button also carries the event and screen names
 * for analytics.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {Button} from '@/components/molecules/Button';
import {IS_LOW_SCREEN} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {typography} from '@/theme/typography';

/** The way to the sensor. */
export const DisconnectedView = ({onConnectSensor}: {onConnectSensor: () => void}) => (
  <View style={styles.view}>
    <Text style={styles.text} testID={automationIDs.zuzConnectSensorText}>
      connect_your_sensor
    </Text>
    <Button
      analyticsProps={{
        type: AnalyticEvents.posture_connect_tapped,
        screen: AnalyticScreens.Posture,
      }}
      onPress={onConnectSensor}
      testID={automationIDs.zuzConnectButton}
    >
      connect
    </Button>
  </View>
);

/**
 * flexGrow makes the view fill the free height of its parent; without that there would be no spare
 * room for justifyContent to move the text and button to the foot.
 */
const styles = StyleSheet.create({
  view: {
    flexGrow: 1,
    // On a low screen the tab bar would cover the button at the foot of the card.
    justifyContent: IS_LOW_SCREEN ? 'flex-start' : 'flex-end',
    gap: 16,
    padding: 16,
    paddingTop: 0,
  },
  text: {...typography.body_small.DarkGreyMedium, textAlign: 'center'},
});
