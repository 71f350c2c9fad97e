import {BASE_API_TIMEOUT} from '@/constants/appConstants';
import {GraphQLContent} from './GraphQLService';

afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('asks for texts in the language of the app, and once for each answer', async () => {
  const answer = {data: {categories: [{id: '1'}]}};
  const headers = {'Content-Type': 'application/json'};
  const send = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response(JSON.stringify(answer), {headers}));
  const service = new GraphQLContent();
  service.setLanguage('es');
  const ask = () => service.instance.query('{ categories { id } }', {});
  expect((await ask()).data).toEqual(answer.data);
  await ask();
  expect(send).toHaveBeenCalledTimes(1);
  expect(send.mock.calls[0]?.[1]).toMatchObject({
    method: 'POST',
    headers: {authorization: '', 'gcms-locales': 'es,en'},
  });
});

test.each([
  ['a page in place of data', () => Promise.resolve(new Response('<html>Sorry</html>'))],
  ['nothing', () => new Promise<Response>(() => {})],
  ['a beginning without an end', () => Promise.resolve(new Response(new ReadableStream()))],
])('an answer of %s is a failure like any other', async (_, answer) => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, 'fetch').mockImplementation(answer);
  const asked = new GraphQLContent().instance.query('{ categories { id } }', {}).toPromise();
  await jest.advanceTimersByTimeAsync(BASE_API_TIMEOUT);
  expect(await asked).toMatchObject({data: undefined, error: expect.any(Error)});
});
