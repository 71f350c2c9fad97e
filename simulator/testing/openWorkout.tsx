import {NavigationContainer} from '@react-navigation/native';
import {render} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import {Text} from 'react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {AudioService} from '@/services/audio/AudioService';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {navigationRef} from '@/services/navigation/navigationRef';
import type {PlaylistItem} from '@/stores/carePlan/planHelpers';
import type {RootStore} from '@/stores/RootStore';
import {StoreContext} from '@/stores/useStore';
import {createTestStack} from './createTestStack';
import {passTime} from './passTime';
import {startAs} from './startStores';
import {inTime} from './testWorld';

const Stack = createTestStack();

interface Workout {
  /** By their routes. The workout begins on the first one. */
  pages: Record<string, ComponentType>;
  /** Prepares the user and gives the item, which counts as the last one of its playlist. */
  choose: (store: RootStore) => PlaylistItem | undefined;
  /** Whether the server has this medium. */
  hasMedium?: (address: string) => boolean;
}

/** What pages that are not part of the test show: their route and what they were told. */
const Elsewhere = ({route}: {route: {name: string; params?: object}}) => (
  <Text>{`${route.name} ${JSON.stringify(route.params)}`}</Text>
);

const ANIMATION = {op: 25, fr: 25, layers: []};

/** Opens the pages of a workout for Kim of the exercise program. */
export async function openWorkout({pages, choose, hasMedium = () => true}: Workout) {
  globalThis.fetch = async address =>
    new Response(JSON.stringify(ANIMATION), {status: hasMedium(String(address)) ? 200 : 404});
  ModalQueueService.clear();
  await AudioService.unloadAudio();
  await AssetsRepository.clearRepository();

  const store = await startAs('kim@example.com');
  const {carePlanStore} = store;
  await inTime(carePlanStore.refreshCPAndPL(true));
  const item = choose(store);
  const playlistId = carePlanStore.playlist?.id;
  const params = {workoutId: item?.id, playlistId, playlistLength: item?.ordinal};
  await render(
    <StoreContext.Provider value={store}>
      <SheetLayer>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator>
            {Object.entries(pages).map(([name, page]) => (
              <Stack.Screen component={page} initialParams={params} key={name} name={name} />
            ))}
            {['MainStack', 'Training']
              .filter(name => !pages[name])
              .map(name => (
                <Stack.Screen component={Elsewhere} key={name} name={name} />
              ))}
          </Stack.Navigator>
        </NavigationContainer>
      </SheetLayer>
    </StoreContext.Provider>,
  );
  await passTime(100);
  return {store, item, playlistId};
}
