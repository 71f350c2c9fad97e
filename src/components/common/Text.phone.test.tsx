import {render, screen} from '@testing-library/react-native';
import {phone} from '@/platform/phone';
import {uxcam} from '@/platform/uxcam';
import {Text} from './Text';

test('only VoiceOver needs texts marked: TalkBack would say a button and then its text', async () => {
  await render(<Text testID="title">log_out</Text>);
  expect(screen.getByTestId('title').props.accessible === true).toBe(phone.os === 'ios');
});

test('a native view that is used again is no longer hidden from recordings', async () => {
  jest.useFakeTimers();
  const hide = jest.spyOn(uxcam, 'occludeSensitiveView');
  const show = jest.spyOn(uxcam, 'unOccludeSensitiveView');
  const {unmount} = await render(
    <Text isNotTranslated isPII>
      Ada
    </Text>,
  );
  expect(hide).toHaveBeenCalledTimes(1);
  expect(show).not.toHaveBeenCalled();
  await unmount();
  expect(show.mock.calls).toEqual(hide.mock.calls);
});
