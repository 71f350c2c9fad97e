import {BaseAnalyticEvents} from './analyticEvents';
import {AnalyticPopups, PopupButtonText} from './analyticPopups';
import {AnalyticProperties} from './analyticProperties';
import {BaseAnalyticScreens} from './analyticScreens';
import {automationIDs} from './automationIDs';
import {createAnalyticNames} from './brandAnalytics';
import {findAutomationID} from './findAutomationID';
import {LogEventProps} from './logEventProps';
import {QAEvents} from './logEvents';
import {LogTag} from './logVocabulary';
import * as storageKeys from './storageKeys';

it.each([
  ['automationIDs', automationIDs, 528],
  ['QAEvents', QAEvents, 155],
  ['LogTag', LogTag, 35],
  ['LogEventProps', LogEventProps, 39],
  ['BaseAnalyticEvents', BaseAnalyticEvents, 144],
  ['BaseAnalyticScreens', BaseAnalyticScreens, 35],
  ['AnalyticProperties', AnalyticProperties, 34],
  ['AnalyticPopups', AnalyticPopups, 25],
  ['PopupButtonText', PopupButtonText, 18],
])('%s is whole and no name stands for two things', (name, table, size) => {
  const values = Object.values(table);
  const repeated = values.filter((value, index) => values.indexOf(value) !== index);

  expect(values).toHaveLength(size);
  // The home tab of the posture program is the home tab to a test suite.
  expect(repeated).toEqual(name === 'automationIDs' ? ['tab_home_button'] : []);
});

it('finds identifiers by a composed key, and none for a control without one', () => {
  expect(findAutomationID(`miniStats${'Mon'}`)).toBe('mini_stats_monday');
  expect(findAutomationID(`miniStats${'lun'}`)).toBeUndefined();
});

it('keeps every stored value under a key of its own', () => {
  const keys = Object.values(storageKeys);
  expect(new Set(keys).size).toBe(keys.length);
});

it('lays the names of a brand over the common ones', () => {
  const orvello = createAnalyticNames('orvello');
  const razareruvad = createAnalyticNames('razareruvad');

  expect(orvello.AnalyticEvents).toEqual({...BaseAnalyticEvents, registration: 'registration'});
  expect(Object.keys(orvello.AnalyticScreens)).toHaveLength(40);
  expect(orvello.AnalyticScreens.login).toBe('Log in');
  expect(razareruvad).toEqual({
    AnalyticEvents: BaseAnalyticEvents,
    AnalyticScreens: BaseAnalyticScreens,
  });
});
