import {loadModule} from './index';

test('what a module throws while it loads fails its import each time, and does not close the app', async () => {
  const closeApp = jest.fn();
  ErrorUtils.setGlobalHandler(closeApp);
  const error = new Error('a part is missing');
  const load = jest.fn<Promise<unknown>, []>(async () => ({}));
  load.mockImplementationOnce(async () => ErrorUtils.getGlobalHandler()(error, true));
  await expect(loadModule(load)).rejects.toBe(error);
  await expect(loadModule(load)).rejects.toBe(error);
  expect(closeApp).not.toHaveBeenCalled();
  expect(ErrorUtils.getGlobalHandler()).toBe(closeApp);
});
