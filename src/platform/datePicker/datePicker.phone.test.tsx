import {act, render} from '@testing-library/react-native';
import {NativeModules, Platform} from 'react-native';
import {datePicker} from './index';

const onAndroid = Platform.OS === 'android' ? test : test.skip;

onAndroid('a dialog opens once, whatever is drawn anew behind it', async () => {
  const {promise: choice, resolve: choose} = Promise.withResolvers();
  const open = jest.spyOn(NativeModules.RNCDatePicker, 'open').mockReturnValue(choice);
  const picked: string[] = [];
  const drawPicker = (drawing: string) => (
    <datePicker.SystemDatePicker
      language="en"
      latest={new Date('2026-01-01')}
      onDismiss={() => {}}
      onPick={date => picked.push(`${drawing} ${date.toISOString().slice(0, 10)}`)}
      value={new Date('1980-01-01')}
    />
  );
  const {rerender} = await render(drawPicker('first'));
  await rerender(drawPicker('second'));
  expect(open).toHaveBeenCalledTimes(1);

  await act(async () => choose({action: 'dateSetAction', timestamp: Date.parse('1985-02-03')}));
  expect(picked).toEqual(['second 1985-02-03']);
});
