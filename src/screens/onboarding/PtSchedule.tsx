/*
 * Puts a booking page into the shared onboarding container, with an address from the route or, if
 * it gives none, from the settings.
 */
import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {useTranslation} from '@/i18n/useTranslation';
import {settings} from '@/platform/settings';
import type {OnboardingStackParams} from '@/services/navigation/routes';
import {OnboardingContainer} from './OnboardingContainer';

/** Books a video call with the coach. */
export const PtSchedule = withStores(function PtSchedule({store}: StoreProps) {
  // The route can be opened without params; the optional chain below then falls through to the
  // settings' address.
  const {params} = useRoute<RouteProp<OnboardingStackParams, 'PtSchedule'>>();
  const {t} = useTranslation();
  return (
    <OnboardingContainer
      navigation={useNavigation()}
      store={store}
      title={t('schedule_video_call')}
      url={params?.url ?? settings.SCHEDULE_CALL}
    />
  );
});
