import {act, render, screen} from '@testing-library/react-native';
import {Text, useWindowDimensions} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SafeArea} from '@/platform/safeArea';
import {simulatedPhone} from '@/platform/simulatedPhone';

function Report() {
  const {top, bottom} = useSafeAreaInsets();
  const {fontScale} = useWindowDimensions();
  return <Text>{`${top}/${bottom}, text ×${fontScale}`}</Text>;
}

test('an open page follows the edges and the text size of the phone', async () => {
  await render(<Report />, {wrapper: SafeArea});
  expect(screen.getByText('59/34, text ×1')).toBeOnTheScreen();

  await act(() => simulatedPhone.turn({os: 'android', textSize: 1.3}));
  expect(screen.getByText('24/48, text ×1.3')).toBeOnTheScreen();
});
