import {useSupportDialog} from '@/components/dialogs/useSupportDialog';
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const ContactUs = withStores(function ContactUs() {
  const {dialog, toggleDialog} = useSupportDialog();
  return (
    <ComingScreen picture={icons.IconVelmoError} text="coming_contact_us" title="ContactUs">
      <Button onPress={() => toggleDialog(true)}>contact_support</Button>
      {dialog}
    </ComingScreen>
  );
});
