import {NavigationContainer} from '@react-navigation/native';
import {render} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {navigationRef} from '@/services/navigation/navigationRef';
import type {RootStore} from '@/stores/RootStore';
import {StoreContext} from '@/stores/useStore';
import {createTestStack} from './createTestStack';

export const Pages = createTestStack();

/** Opens the first of some `Pages.Screen`s, or the one that is named. They can lead to each other. */
export async function openPages(
  store: RootStore,
  pages: ReactElement,
  firstPage?: string,
): Promise<void> {
  ModalQueueService.clear();
  await render(
    <StoreContext value={store}>
      <NavigationContainer ref={navigationRef}>
        <Pages.Navigator initialRouteName={firstPage}>{pages}</Pages.Navigator>
      </NavigationContainer>
    </StoreContext>,
  );
}
