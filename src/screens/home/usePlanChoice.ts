import {type NavigationProp, useIsFocused, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import type {RootStackParams} from '@/services/navigation/routes';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import {unawaited} from '@/utils/unawaited';

/** Opens the choice between two plans if the app was closed before it was made. The page observes the stores. */
export function usePlanChoice({carePlanRepository}: CarePlanStore): void {
  const navigation = useNavigation<NavigationProp<RootStackParams>>();
  const canAsk = useIsFocused() && MobileDevice.isConnectedToInternet;

  const ask = useEffectEvent(async () => {
    const params = await session.keep(carePlanRepository.takeChoice());
    if (params && navigation.isFocused()) {
      navigation.navigate('MyPlanStack', {screen: 'MyPlanSwitch', params});
    }
  });
  useEffect(() => {
    if (canAsk) {
      unawaited('Opening the choice of a plan', ask());
    }
  }, [canAsk]);
}
