import {files} from '@/platform/files';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {VexaDatabase} from './VexaDatabase';

const upload = {
  __v: 0,
  _id: 'a1',
  user_id: '1004',
  user_details: {activity_level: 'LOW', gender: 'F', height: 170, weight: 68},
  test_execution_uuid: 'test',
  repetition_uuid: 'set',
  test_type: 'FULL_SQUAT',
  recording_counter: 1,
  test_sub_type: 'Any',
  camera_aspect: 'R',
  recording_path: '',
  stage: 'UPLOADING',
  stage_output: '',
  status: 'RECORDING',
  mirror_video: true,
  path: '/films/squat.mp4',
};

const getStore = async () => {
  await VexaDatabase.openConnection();
  if (!VexaDatabase.uploadStatus) {
    throw new Error('The database did not open');
  }
  return VexaDatabase.uploadStatus;
};

test('failed uploads are kept, and each of them once', async () => {
  const store = await getStore();
  expect(store.get()).toEqual([]);
  store.save({...upload, user_details: {...upload.user_details, height: 169.6}});
  store.save({...upload, stage: 'UPLOADING_FAILED'});
  expect(store.get()).toEqual([{...upload, stage: 'UPLOADING_FAILED'}]);

  // The simulated phone writes the file right after the change.
  await new Promise(resolve => setTimeout(resolve));
  VexaDatabase.closeConnection();
  const reopened = await getStore();
  expect(reopened.get()).toHaveLength(1);
  reopened.clear();
  expect(reopened.get()).toEqual([]);
});

test.each([
  ['without its file', {path: undefined}],
  ['without a place in the service', {recording_path: null}],
])('an upload %s is refused', async (_, fault) => {
  const store = await getStore();
  const refusal = {dbName: 'uploadStatus', errorType: 'ERROR_INSERTING_DATABASE'};
  expect(() => store.save({...upload, ...fault})).toThrow(expect.objectContaining(refusal));
});

test('nothing of a person is left when they leave the phone, not even a damaged file', async () => {
  const folder = `${files.documentsFolder}/SQLite`;
  (await getStore()).save(upload);
  await new Promise(resolve => setTimeout(resolve));
  const whole = await simulatedFiles.read(`${folder}/VEXA.db`);
  VexaDatabase.closeConnection();
  await simulatedFiles.write(`${folder}/VEXA.db`, whole.slice(0, 5000));
  jest.spyOn(console, 'error').mockImplementation(() => {});
  (await getStore()).save(upload);
  await VexaDatabase.forgetPerson();
  expect(await files.list(folder)).toEqual([]);
  expect((await getStore()).get()).toEqual([]);
});
