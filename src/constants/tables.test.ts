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
  ['automationIDs', automationIDs],
  ['QAEvents', QAEvents],
  ['LogTag', LogTag],
  ['LogEventProps', LogEventProps],
  ['BaseAnalyticEvents', BaseAnalyticEvents],
  ['BaseAnalyticScreens', BaseAnalyticScreens],
  ['AnalyticProperties', AnalyticProperties],
  ['AnalyticPopups', AnalyticPopups],
  ['PopupButtonText', PopupButtonText],
])('no name of %s stands for two things', (name, table) => {
  const values = Object.values(table);
  const repeated = values.filter((value, index) => values.indexOf(value) !== index);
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
  expect(orvello.AnalyticScreens.login).toBe('Log in');
  expect(razareruvad).toEqual({
    AnalyticEvents: BaseAnalyticEvents,
    AnalyticScreens: BaseAnalyticScreens,
  });
});
