import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {FootedPage} from '@/components/templates/FootedPage';
import {automationIDs} from '@/constants/automationIDs';
import {TavoRange} from '@/device/sensorCodes';
import {VIBRATION_INDEX} from '@/device/sensorSettings';
import {useTavo} from '@/hooks/useTavo';
import {typography} from '@/theme/typography';
import {unawaited} from '@/utils/unawaited';
import {getShownRange} from './getShownRange';
import {RangeView} from './RangeView';
import {SlouchSlider} from './SlouchSlider';

/** How far the user may lean before the sensor takes it for slouching. */
export const Range = withStores(function Range({store: {userStore}}: StoreProps) {
  const {isConnected, currentDevice} = useTavo();
  const userRangeValue = getShownRange(userStore);

  const handleRangeChange = async (range: number) => {
    try {
      await currentDevice?.settings.setRangeValue(range);
    } catch {
      // The sensor keeps its range, and the page shows it again.
      return;
    }
    // With another range the sensor has another threshold.
    unawaited('Following the calibration', currentDevice?.session.readAndMonitorCalibrationState());
    unawaited('Saving the range', userStore.updateUserSetting(VIBRATION_INDEX.range, range));
  };

  return (
    <FootedPage
      foot={
        <SlouchSlider
          disabled={!isConnected}
          handleRangeChange={handleRangeChange}
          max={TavoRange.MAX}
          min={TavoRange.MIN}
          sensorRangeSliderMarker={automationIDs.sensorRangeSliderMarker}
          userRangeValue={userRangeValue}
        />
      }
    >
      <Text accessibilityRole="header" style={styles.title}>
        upright_range
      </Text>
      <Text style={styles.description}>range_description</Text>
      <RangeView userRangeValue={userRangeValue} />
    </FootedPage>
  );
});

const styles = StyleSheet.create({
  title: {
    ...typography.title.DarkSemiBold,
    marginTop: 8,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  description: {
    ...typography.body_medium.DarkGreyMedium,
    marginTop: 8,
    // Its lines just fit small screens.
    marginHorizontal: 12,
    textAlign: 'center',
  },
});
