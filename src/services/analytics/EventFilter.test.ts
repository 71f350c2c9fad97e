import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import type {DestinationFilter} from '@/services/remoteConfig/remoteConfigDefaults';
import {DestinationEventFilter} from './EventFilter';

const init = jest.spyOn(FirebaseRCService, 'waitForValues').mockResolvedValue();
const config = jest.spyOn(FirebaseRCService, 'getKafkaConfig');

const event = {
  event_type: 'tab_tapped',
  event_properties: {tabName: 'my_plan', tags: ['new', 'paid'], count: 2},
  user_id: 'ana',
  segment_properties: {},
};

const named = {field: 'event_type', type: 'exact', value: 'tab_tapped'} as const;
const counted = {field: 'event_properties.count', type: 'exact', value: 3} as const;

test.each<[string, DestinationFilter | undefined, boolean]>([
  ['no rules', undefined, true],
  ['a listed name', {whitelist: [counted, named]}, true],
  ['a name that is not listed', {whitelist: [counted]}, false],
  ['a number in place of its text', {whitelist: [{...counted, value: '2'}]}, false],
  [
    'part of a text',
    {whitelist: [{field: 'event_properties.tabName', type: 'contains', value: 'plan'}]},
    true,
  ],
  [
    'a list with the value',
    {whitelist: [{field: 'event_properties.tags', type: 'contains', value: 'paid'}]},
    true,
  ],
  [
    'a place in a list',
    {whitelist: [{field: 'event_properties.tags.1', type: 'exact', value: 'paid'}]},
    true,
  ],
  [
    'a missing field',
    {whitelist: [{field: 'event_properties.x.y', type: 'contains', value: ''}]},
    false,
  ],
  [
    'one of two forbidden marks, both needed',
    {blacklist: [{conditionType: 'all', configuration: [named, counted]}]},
    true,
  ],
  [
    'one of two forbidden marks, either enough',
    {blacklist: [{conditionType: 'any', configuration: [counted, named]}]},
    false,
  ],
  ['everything forbidden', {blacklist: [{conditionType: 'all', configuration: []}]}, false],
  ['nothing forbidden', {blacklist: [{conditionType: 'any', configuration: []}]}, true],
])('an event with %s', async (_, rules, isMeant) => {
  config.mockReturnValue({
    satellite_list: ['other', 'crm'],
    destinations_data: {...(rules && {crm: rules})},
  });
  const destinations = await new DestinationEventFilter().getDestinations(event);
  expect(destinations).toEqual(isMeant ? ['other', 'crm'] : ['other']);
});

test('offline the known rules hold, and the next event asks again', async () => {
  init.mockReset().mockRejectedValueOnce(new Error('offline')).mockResolvedValue();
  config.mockReturnValue({satellite_list: ['known']});
  const filter = new DestinationEventFilter();
  expect(await filter.getDestinations(event)).toEqual(['known']);
  expect(init).toHaveBeenCalledTimes(1);

  config.mockReturnValue({satellite_list: ['fetched']});
  expect(await filter.getDestinations(event)).toEqual(['fetched']);
  expect(await filter.getDestinations(event)).toEqual(['fetched']);
  expect(init).toHaveBeenCalledTimes(2);
});
