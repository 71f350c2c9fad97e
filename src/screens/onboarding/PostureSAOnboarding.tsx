import {withStores} from '@/components/hocs/withStores';
import {FirstSteps} from './FirstSteps';

export const PostureSAOnboarding = withStores(function PostureSAOnboarding() {
  return <FirstSteps />;
});
