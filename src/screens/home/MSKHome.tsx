import {useIsFocused, useNavigation} from '@react-navigation/native';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {SensorButton} from '@/screens/common/SensorButton';
import {MSKHomeWrapper} from '@/screens/qa';
import {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';
import {useConsentCheck} from './useConsentCheck';

export const MSKHome = withStores(function MSKHome({store, useTavo}: StoreProps) {
  const {navigate} = useNavigation();
  const consentDialog = useConsentCheck(store);
  const {isConnected} = useTavo();
  return (
    <BatteryWrapper
      isConnected={isConnected}
      isFocused={useIsFocused()}
      screenName={AnalyticScreens.Home}
    >
      <MSKHomeWrapper>
        <ComingScreen picture={icons.BkgFirstEngage} text="coming_msk_home" title="exercises_label">
          {store.userStore.isZNTSensorless ? (
            <Button onPress={() => navigate('VexaAssessment')}>new_assessment</Button>
          ) : (
            <SensorButton />
          )}
        </ComingScreen>
      </MSKHomeWrapper>
      {consentDialog}
    </BatteryWrapper>
  );
});
