import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Card} from '@/components/common/Card';
import {
  CircleProgressIndicator,
  ProgressText,
  ProgressTextFontSize,
} from '@/components/common/progressIndicators';
import {SHADOW_STYLE} from '@/components/common/shadowStyle';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {secToMinutes} from '@/device/sensorHelpers';
import {calcHeight} from '@/utils/sizeUtils';

interface ZuzCardProps {
  postureGoalData: PostureGoalTraining;
  isConnected: boolean;
  toggleUptimeDialog: () => void;
  connectSensor: () => void;
}

/** Today's time upright, and the way to the sensor. */
export function ZuzCard({
  postureGoalData: {upTimeInSec, goalInMin},
  isConnected,
  toggleUptimeDialog,
  connectSensor,
}: ZuzCardProps) {
  const minutes = secToMinutes(upTimeInSec);
  return (
    <Card cardStyle={styles.card} shadowStyle={SHADOW_STYLE.SHADOW_REGULAR}>
      <TouchableOpacity
        accessibilityRole="button"
        onPress={toggleUptimeDialog}
        style={styles.uptime}
      >
        <CircleProgressIndicator currentValue={minutes} targetValue={goalInMin} />
        <ProgressText
          active={isConnected}
          currentValue={minutes}
          fontSize={ProgressTextFontSize.BODY_MEDIUM}
          targetValue={goalInMin}
        />
      </TouchableOpacity>
      <View style={styles.picture}>
        <icons.PosturePlaceholder height={calcHeight(190)} />
      </View>
      {!isConnected && (
        <Button
          analyticsProps={{
            type: AnalyticEvents.posture_connect_tapped,
            screen: AnalyticScreens.Posture,
          }}
          onPress={connectSensor}
        >
          connect
        </Button>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {gap: 16, padding: 16},
  uptime: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8},
  picture: {alignItems: 'center', paddingVertical: 24},
});
