import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {useEffect, useState} from 'react';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {ExerciseHeader} from './ExerciseHeader';

jest.mock('@/services/navigation/navigationUtils');

const Stack = createTestStack();

/** Redraws its header each second, as a workout does. */
function Workout() {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    const interval = setInterval(() => setSeconds(before => before + 1), 1000);
    return () => clearInterval(interval);
  }, []);
  return <ExerciseHeader title={`${seconds} s`} />;
}

it('goes back once for two quick taps, whatever is redrawn between them', async () => {
  jest.useFakeTimers();
  await render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen component={Workout} name="Training" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const tapAfter = async (ms: number) => {
    await passTime(ms);
    await fireEvent.press(screen.getByRole('button'));
  };

  await tapAfter(900);
  await tapAfter(500);
  expect(screen.getByText('1 s')).toBeTruthy();
  expect(goToHomeTab).toHaveBeenCalledTimes(1);

  await tapAfter(1500);
  expect(goToHomeTab).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
