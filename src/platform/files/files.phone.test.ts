import {NativeModules} from 'react-native';
import {files} from './index';

const native = NativeModules.ReactNativeFs;

type Listener = (event: {jobId: number}) => void;

/** Starts a download that the system leaves as it is, and gives the events that it reports. */
function startDownload() {
  const listeners: Record<string, Listener> = {};
  for (const event of ['onDownloadBegin', 'onDownloadProgress', 'onDownloadResumable']) {
    jest.spyOn(native, event).mockImplementation(listener => {
      listeners[event] = listener as Listener;
      return {remove: () => {}};
    });
  }
  let jobId = 0;
  let finish = (_: {statusCode: number}) => {};
  jest.spyOn(native, 'downloadFile').mockImplementation(options => {
    ({jobId} = options as {jobId: number});
    return new Promise(resolve => {
      finish = resolve;
    });
  });
  const download = files.download('https://media.example/back.mp4', '/documents/back.mp4', 5000);
  return {download, finish, report: (event: string) => listeners[event]?.({jobId})};
}

beforeEach(() => {
  jest.useFakeTimers();
});

test('a download takes as long as it needs while bytes arrive, and ends in silence', async () => {
  const slow = startDownload();
  for (let seconds = 0; seconds < 20; seconds += 4) {
    await jest.advanceTimersByTimeAsync(4000);
    slow.report('onDownloadProgress');
  }
  slow.finish({statusCode: 200});
  expect(await slow.download).toBe(200);

  const silent = startDownload();
  const failure = expect(silent.download).rejects.toThrow('broke off');
  await jest.advanceTimersByTimeAsync(6000);
  await failure;
});

test('a download that broke off halfway fails at once', async () => {
  const {download, report} = startDownload();
  report('onDownloadResumable');
  await expect(download).rejects.toThrow('broke off');
});
