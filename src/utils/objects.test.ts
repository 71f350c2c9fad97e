import {transformAnalyticsPayload} from './analyticsText';
import {flattenObject, omit, pick, recursiveSearch} from './objects';

it('flattens nested fields under their path', () => {
  const event = {a: {b: {c: 1}, list: [{d: 2}]}, none: null};

  expect(flattenObject(event)).toEqual({a_b_c: 1, a_list: [{d: 2}], none: null});
  expect(flattenObject({b: 1}, 'a', {kept: true})).toEqual({kept: true, a_b: 1});
});

it('finds the members of named keys at any depth', () => {
  const found: unknown[] = [];
  const content = {sections: [{media: {video: 'v', image: null}}, {deep: {media: ['a']}}]};

  recursiveSearch(content, ['media'], member => found.push(member));

  expect(found).toEqual(['v', 'a']);
});

it('copies with and without named keys', () => {
  const style: {color: string; size?: number} = {color: 'red'};

  expect(omit(style, ['color'])).toEqual({});
  expect(pick(style, ['size'])).toStrictEqual({size: undefined});
  expect(style).toEqual({color: 'red'});
});

it('brings event properties into the form that the reports expect', () => {
  const properties = {screen: 'Pain Points Card', step: 2, label: null, mode: undefined};

  transformAnalyticsPayload(properties);

  expect(properties).toStrictEqual({screen: 'pain_points card', step: 2});
});
