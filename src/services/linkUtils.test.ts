import {links} from '@/platform/links';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {openAmazonLink, openURL} from './linkUtils';

const APP = {appName: 'velmo-health', appStoreId: 42, playStoreId: 'com.velmo'};

let reported: jest.SpyInstance;

beforeEach(() => {
  reported = jest.spyOn(console, 'error').mockImplementation();
});
afterEach(() => {
  jest.restoreAllMocks();
  simulatedPhone.reset();
});

const openedLink = () => simulatedPhone.switches.openedLink;

it('opens a link that the phone knows', async () => {
  await openURL('https://velmo.example/', APP);

  expect(openedLink()).toBe('https://velmo.example/');
  expect(reported).not.toHaveBeenCalled();
});

it.each([
  ['ios', 'https://apps.apple.com/us/app/velmo-health/id42'],
  ['android', 'https://play.google.com/store/apps/details?id=com.velmo'],
] as const)('leads to the store page of an app that is missing on %s', async (os, page) => {
  simulatedPhone.turn({os});

  await openURL('velmo://home', APP);

  expect(openedLink()).toBe(page);
  expect(reported).toHaveBeenCalledWith("Don't know how to open this URL: velmo://home");
});

it('also leads there when the system finds no app only on opening, and passes other failures on', async () => {
  jest
    .spyOn(links, 'open')
    .mockRejectedValueOnce(Object.assign(new Error('no app'), {code: 'EUNSPECIFIED'}));
  await openURL('https://velmo.example/', APP);
  expect(links.open).toHaveBeenLastCalledWith(expect.stringContaining('/id42'));

  jest.spyOn(links, 'open').mockRejectedValueOnce(new Error('Phone is locked'));
  await expect(openURL('https://velmo.example/', APP)).rejects.toThrow(
    'Could not open velmo-health. Phone is locked',
  );
});

it('only writes down that the shop page could not be opened', async () => {
  await openAmazonLink('shop://review');

  expect(reported).toHaveBeenCalledWith("Don't know how to open this URL: shop://review");
});
