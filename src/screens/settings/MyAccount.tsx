import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {logOut} from './logOut';

export const MyAccount = withStores(function MyAccount({store}: StoreProps) {
  return (
    <ComingScreen picture={icons.IconLogOutCat} text="coming_my_account" title="MyAccount">
      <Button mode="secondary" onPress={() => logOut(store.userStore)}>
        log_out
      </Button>
    </ComingScreen>
  );
});
