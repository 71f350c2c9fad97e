import {withStores} from '@/components/hocs/withStores';
import {FirstSteps} from './FirstSteps';

export const Onboarding = withStores(function Onboarding() {
  return <FirstSteps />;
});
