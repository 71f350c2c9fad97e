import {AxiosError, type AxiosResponse} from 'axios';
import {readRefusal} from './readRefusal';

const errors = [{dataPath: '.phone', message: 'Invalid mobile number'}];

test.each([
  [
    {message: 'No', error: 'Odd', errors},
    {message: 'No', error: 'Odd', errors},
  ],
  [{message: {text: 'No'}, error: 7, errors: 'phone'}, {}],
  [{message: 'No', errors: [null]}, {message: 'No'}],
  ['<html>Bad gateway</html>', {}],
  [undefined, {}],
])('%j is read as %j', (data, refusal) => {
  const response = {status: 400, data} as AxiosResponse;
  const {
    status,
    url: _,
    ...rest
  } = readRefusal(new AxiosError('Refused', undefined, undefined, null, response));
  expect([status, rest]).toEqual([400, refusal]);
});
