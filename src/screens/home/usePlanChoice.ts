import {type NavigationProp, useFocusEffect, useNavigation} from '@react-navigation/native';
import {useCallback} from 'react';
import type {RootStackParams} from '@/services/navigation/routes';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import {unawaited} from '@/utils/unawaited';

/** Opens the choice between two plans if the app was closed before it was made. */
export function usePlanChoice({carePlanRepository}: CarePlanStore): void {
  const navigation = useNavigation<NavigationProp<RootStackParams>>();
  useFocusEffect(
    useCallback(() => {
      const ask = async () => {
        const params = await session.keep(carePlanRepository.takeChoice());
        if (params && navigation.isFocused()) {
          navigation.navigate('MyPlanStack', {screen: 'MyPlanSwitch', params});
        }
      };
      // Whoever is offline can't choose. Later they may be busy on this page.
      if (MobileDevice.isConnectedToInternet) {
        unawaited('Opening the choice of a plan', ask());
      }
    }, [carePlanRepository, navigation]),
  );
}
