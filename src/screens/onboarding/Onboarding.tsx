import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {useTranslation} from '@/i18n/useTranslation';
import {settings} from '@/platform/settings';
import type {OnboardingStackParams} from '@/services/navigation/routes';
import {OnboardingContainer} from './OnboardingContainer';

/** Asks new users of the exercise programs about themselves. */
export const Onboarding = withStores(function Onboarding({store}: StoreProps) {
  const {params} = useRoute<RouteProp<OnboardingStackParams, 'ZNTOnboarding'>>();
  const {t} = useTranslation();
  return (
    <OnboardingContainer
      navigation={useNavigation()}
      // The first workout asks for the sensor that the user will have got by then.
      onLeft={store.userStore.resetPairDevices}
      store={store}
      title={t('first_steps')}
      url={params?.url ?? settings.ZNT_ONBOARDING_URL}
      withDeviceData
    />
  );
});
