import {NavigationContainer, useNavigation} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {render, screen, userEvent} from '@testing-library/react-native';
import {Analytics} from '@/services/analytics/Analytics';
import {IconButton} from './IconButton';
import type {IconButtonMode} from './iconButtonModes';

const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue(undefined);

const Root = createTestStack();
const Exercises = createTestStack();

const BackScreen = ({mode}: {mode: IconButtonMode}) => {
  const {goBack} = useNavigation();
  return <IconButton mode={mode} onPress={goBack} />;
};

const ExerciseStack = ({mode}: {mode: IconButtonMode}) => (
  <Exercises.Navigator>
    <Exercises.Screen name="Playlist">{() => null}</Exercises.Screen>
    <Exercises.Screen name="Exercise">{() => <BackScreen mode={mode} />}</Exercises.Screen>
  </Exercises.Navigator>
);

it.each<[IconButtonMode, string, object]>([
  ['back', 'Back', {screenName: 'Exercise', destinationScreen: 'Playlist'}],
  ['close', 'Close', {screenName: 'Exercise', destinationScreen: undefined}],
  ['send', 'Send message', {screenName: 'Chat'}],
])('a %s button reports itself after it has acted', async (mode, label, properties) => {
  sendEvent.mockClear();
  const exercise = {routes: [{name: 'Playlist'}, {name: 'Exercise'}], index: 1};
  await render(
    <NavigationContainer initialState={{routes: [{name: 'ExerciseStack', state: exercise}]}}>
      <Root.Navigator>
        <Root.Screen name="ExerciseStack">{() => <ExerciseStack mode={mode} />}</Root.Screen>
      </Root.Navigator>
    </NavigationContainer>,
  );
  await userEvent.press(screen.getByRole('button', {name: label}));
  expect(sendEvent.mock.calls[0]?.[1]).toEqual(properties);
});
