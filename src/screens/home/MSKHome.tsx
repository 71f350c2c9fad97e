import {useNavigation} from '@react-navigation/native';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {SensorButton} from '@/screens/common/SensorButton';
import {MSKHomeWrapper} from '@/screens/qa';
import {useConsentCheck} from './useConsentCheck';

export const MSKHome = withStores(function MSKHome({store}: StoreProps) {
  const {navigate} = useNavigation();
  const consentDialog = useConsentCheck(store);
  return (
    <>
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
    </>
  );
});
