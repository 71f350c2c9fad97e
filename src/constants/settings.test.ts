const builtWith = (settings: Record<string, string>) => {
  jest.resetModules();
  jest.doMock('@/platform/settings', () => ({settings}));
  return require('./index') as typeof import('./index');
};

it.each([
  ['orvello', true, false, 'Orvello'],
  ['razareruvad', false, true, 'Velmo Kindra'],
  ['', false, false, 'Orvello'],
])('a build for "%s" knows its brand', (APP_BRAND, IS_ORVELLO, IS_KINDRA, BRAND_NAME) => {
  expect(builtWith({APP_BRAND})).toMatchObject({IS_ORVELLO, IS_KINDRA, BRAND_NAME});
});

it('makes the addresses of pages and videos from the settings', () => {
  const constants = builtWith({
    WEB_PORTAL_URL: 'https://portal.example.com/',
    MSK_PUBLIC_BUCKET_URL: 'https://media.example.com/',
  });

  expect(constants.DISCOVER_BASE_URL).toBe(
    'https://portal.example.com/?webview=true&app=velmo-kindra',
  );
  expect(constants.POSTURE_KINDRA_VIDEO()).toBe(
    'https://media.example.com/en/videos/velmo_posture.mp4',
  );
  expect(constants.POSTURE_KINDRA_VIDEO('es')).toContain('.com/es/videos/');
});

it('hands keys to web pages as plain texts, whatever stands in them', () => {
  const {SECRETS_SCRIPT} = builtWith({SEGMENT_WEB_TOKEN: 'a"; alert("b', CORALOGIX_TOKEN: 'c'});
  const window = {};

  new Function('window', SECRETS_SCRIPT)(window);

  expect(window).toEqual({segmentToken: 'a"; alert("b', coralogixToken: 'c'});
});
