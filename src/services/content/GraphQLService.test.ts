import {ContentService} from './GraphQLService';

test('asks for texts in the language of the app, and once for each answer', async () => {
  const answer = {data: {categories: [{id: '1'}]}};
  const headers = {'Content-Type': 'application/json'};
  const send = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response(JSON.stringify(answer), {headers}));
  const service = new ContentService();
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
