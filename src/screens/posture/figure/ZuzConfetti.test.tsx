import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {render} from '@testing-library/react-native';
import {ZuzConfetti} from './ZuzConfetti';

const Root = createTestStack();

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the confetti comes to an end', async () => {
  const close = jest.fn();
  await render(
    <NavigationContainer>
      <Root.Navigator>
        <Root.Screen name="Home">{() => <ZuzConfetti isVisible onClose={close} />}</Root.Screen>
      </Root.Navigator>
    </NavigationContainer>,
  );
  await passTime(8000);
  expect(close).toHaveBeenCalledTimes(1);
});
