import {
  convertDataKeys,
  convertEndpointKeys,
  EndpointType,
  NON_CONVERTIBLE_USER_KEYS,
  toCamelCaseKeys,
  toSnakeCaseKeys,
} from './keyConversion';

it('renames the keys of a whole value and leaves the input as it was', () => {
  const body = {phoneCode: '1', painAreas: [{bodyPart: 'neckLeft'}], '-7': null};

  const wire = convertDataKeys(body, toSnakeCaseKeys);

  expect(wire).toEqual({phone_code: '1', pain_areas: [{body_part: 'neckLeft'}], '-7': null});
  expect(convertDataKeys(wire, toCamelCaseKeys)).toEqual(body);
  expect(body.phoneCode).toBe('1');
  expect(toSnakeCaseKeys('phoneCode')).toBe('phoneCode');
  expect(toCamelCaseKeys({'Pain-level  now': 3})).toEqual({painLevelNow: 3});
});

it('brings stored user settings back exactly as the app sent them', () => {
  const config = {
    isSetupDone: true,
    postureSettings: {freestyleSettings: [1, 2]},
    pairedDevices: [{'AB:CD:01_x': {hw: '1', fw: '2', name: 'Velmo Kindra'}}],
  };

  const sent = convertEndpointKeys(config, NON_CONVERTIBLE_USER_KEYS, EndpointType.REQUEST);

  expect(sent).toEqual({
    is_setup_done: true,
    postureSettings: config.postureSettings,
    pairedDevices: config.pairedDevices,
  });
  expect(convertEndpointKeys(sent, NON_CONVERTIBLE_USER_KEYS, EndpointType.RESPONSE)).toEqual(
    config,
  );
});

it('keeps the program codes but reads what the backend says about a program', () => {
  const user = {user_id: 1, subscriptions: {PST: {opt_in: false}, MSK: {}}};

  expect(convertEndpointKeys(user, NON_CONVERTIBLE_USER_KEYS, EndpointType.RESPONSE)).toEqual({
    userId: 1,
    subscriptions: {PST: {optIn: false}, MSK: {}},
  });
});
