import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, render} from '@testing-library/react-native';
import {NavigationOptions} from '@/constants/navigationOptions';
import {goToHomeTab, navigationRef} from '@/services/navigation/navigationUtils';
import {StoreContext} from '@/stores/useStore';
import {useWorkout} from './useWorkout';

testWorld.renewForEachTest();

const Root = createStackNavigator();
const Placement = createStackNavigator();

let workout: ReturnType<typeof useWorkout>;
function Page() {
  workout = useWorkout();
  return null;
}
const PlacementStack = () => (
  <Placement.Navigator>
    <Placement.Screen component={Page} name="SensorPlacement" />
  </Placement.Navigator>
);
const Elsewhere = () => null;

test.each([
  ['was left for home', () => goToHomeTab(), ['MainStack']],
  [
    'lies under another one',
    () => navigationRef.navigate('NoInternetModal'),
    ['MainStack', 'ExerciseStack', 'NoInternetModal'],
  ],
])('a workout goes on in its own place, when its page %s meanwhile', async (_, leave, pages) => {
  const store = await startAs('kim@example.com');
  store.userStore.setIsExercisingWithSensor(false);
  await inTime(store.carePlanStore.refreshCPAndPL(true));
  await render(
    <StoreContext value={store}>
      <NavigationContainer ref={navigationRef}>
        <Root.Navigator>
          <Root.Screen component={Elsewhere} name="MainStack" />
          <Root.Screen component={PlacementStack} name="PlacementStack" />
          <Root.Screen component={Elsewhere} name="ExerciseStack" />
          <Root.Screen component={Elsewhere} name="NoInternetModal" />
        </Root.Navigator>
      </NavigationContainer>
    </StoreContext>,
  );
  await act(async () => navigationRef.navigate('PlacementStack', {screen: 'SensorPlacement'}));
  await passTime(1000);
  await act(async () => {
    void workout.next(NavigationOptions.replace);
    leave();
  });
  await passTime(1000);
  expect(navigationRef.getRootState()?.routes.map(({name}) => name)).toEqual(pages);
});
