import {observer} from 'mobx-react-lite';
import {automationIDs} from '@/constants/automationIDs';
import {POSTURE_MAX_ROM_ANGLE} from '@/constants/postureConstants';
import {PostureStatus} from '@/device/sensorCodes';
import type {TavoDeviceSession} from '@/device/TavoDeviceSession';
import {colors} from '@/theme/colors';
import {Indicator} from './Indicator';

/** How far the wearer leans, and from where on the sensor takes it for slouching. */
export const LiveIndicator = observer(function LiveIndicator({
  session,
}: {
  session: TavoDeviceSession | undefined;
}) {
  const isStraight = session?.postureStatus === PostureStatus.STRAIGHT;
  const threshold = session ? getThreshold(session) : 0;
  const angle = Math.min(Math.max(session?.tetaAngle || 0, 0), POSTURE_MAX_ROM_ANGLE);
  return (
    <>
      <Indicator
        accessibilityValue={`${threshold}deg`}
        degrees={threshold}
        fill={isStraight ? colors.wrong : colors.grey}
        testID={automationIDs.postureZuzSlouchIndicator}
      />
      <Indicator
        accessibilityValue={`${angle}deg`}
        degrees={angle}
        fill={isStraight ? colors.straight : colors.wrong}
        testID={automationIDs.postureZuzIndicator}
      />
    </>
  );
});

function getThreshold({isCalibrated, calibrationAckAndData}: TavoDeviceSession): number {
  const {thresholdAngle = 0, angle} = calibrationAckAndData;
  return isCalibrated ? thresholdAngle - (angle?.pitch ?? 0) : 0;
}
