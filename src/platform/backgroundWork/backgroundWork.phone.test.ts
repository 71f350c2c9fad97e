import {AppRegistry} from 'react-native';
import {phone} from '../phone';

test('Android gets a notice and a task that it can begin; iPhones need neither', async () => {
  const start = jest.fn(async (_task: string, _title: string, _text: string) => {});
  Object.assign(globalThis.expo.modules, {BackgroundWork: {start}});
  const {backgroundWork} = await import('./index');
  await backgroundWork.start({title: 'Your sensor', text: 'Counts on'});

  const warn = jest.spyOn(console, 'warn');
  for (const [task] of start.mock.calls) {
    AppRegistry.startHeadlessTask(1, task, {});
  }
  const notices = start.mock.calls.map(([, ...notice]) => notice);
  expect(notices).toEqual(phone.os === 'android' ? [['Your sensor', 'Counts on']] : []);
  expect(warn).not.toHaveBeenCalled();
});
