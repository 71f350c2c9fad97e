import {expect, Phone, test} from './phone';

test('a new user of the posture program finds the way to the first training', async ({page}) => {
  const phone = await Phone.start(page, 'orvello');
  const site = page.frameLocator('iframe');
  const button = (name: string) => page.getByRole('button', {name, exact: true});
  const siteButton = (name: string) => site.getByRole('button', {name, exact: true});

  await button('Log in').click();
  await page.getByLabel('Email or phone').fill('stella@example.com');
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', {exact: true}).fill('Upright-1');
  await page.keyboard.press('Enter');

  await expect(siteButton('Next')).toBeVisible();
  await page.clock.runFor(1000);
  await siteButton('Next').click();
  await siteButton('Done').click();

  await button('Pair my sensor').click();
  await phone.waitFor('Connected');
  // From here on the phone's clock and the sensor's keep the same pace.
  await page.clock.resume();
  await siteButton('Calibrate').click();
  await siteButton('Start training').click();
  await expect(page.getByText('Welcome Stella')).toBeVisible();
});
