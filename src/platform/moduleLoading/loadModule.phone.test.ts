import {loadModule} from './index';

test('what a module throws while it loads fails its import, and does not close the app', async () => {
  const closeApp = jest.fn();
  ErrorUtils.setGlobalHandler(closeApp);
  const error = new Error('a part is missing');
  const load = async () => ErrorUtils.getGlobalHandler()(error, true);
  await expect(loadModule(load)).rejects.toBe(error);
  expect(closeApp).not.toHaveBeenCalled();
  await load();
  expect(closeApp).toHaveBeenCalledWith(error, true);
});
