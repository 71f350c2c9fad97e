import {useIsFocused, useNavigation} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {SensorButton} from '@/screens/common/SensorButton';
import {DiscoveryCardWrapper} from '@/screens/discover/DiscoveryCardWrapper';
import {MSKHomeWrapper} from '@/screens/qa';
import {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';
import {PostureCardContainer} from './postureCard/PostureCardContainer';
import {useConsentCheck} from './useConsentCheck';

export const MSKHome = withStores(function MSKHome({store, useTavo}: StoreProps) {
  const navigation = useNavigation();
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
            <Button onPress={() => navigation.navigate('VexaAssessment')}>new_assessment</Button>
          ) : (
            !isConnected && <SensorButton />
          )}
          <View style={styles.feed}>
            {store.userStore.isZNTSensorless ? (
              <DiscoveryCardWrapper navigation={navigation} />
            ) : (
              <PostureCardContainer store={store} />
            )}
          </View>
        </ComingScreen>
      </MSKHomeWrapper>
      {consentDialog}
    </BatteryWrapper>
  );
});

const styles = StyleSheet.create({
  // Cards bring their own margins.
  feed: {marginTop: 12, marginHorizontal: -32},
});
