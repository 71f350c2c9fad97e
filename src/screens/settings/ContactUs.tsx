import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const ContactUs = withStores(function ContactUs() {
  return <ComingScreen picture={icons.IconVelmoError} text="coming_contact_us" title="ContactUs" />;
});
