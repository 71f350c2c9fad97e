import {render, screen} from '@testing-library/react-native';
import {phone} from '@/platform/phone';
import {Text} from './Text';

test('only VoiceOver needs texts marked: TalkBack would say a button and then its text', async () => {
  await render(<Text testID="title">log_out</Text>);
  expect(screen.getByTestId('title').props.accessible === true).toBe(phone.os === 'ios');
});
