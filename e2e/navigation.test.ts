import {expect, Phone, test} from './phone';

test('a new user of the camera program takes the first steps and finds the way around', async ({
  page,
}) => {
  const phone = await Phone.start(page, 'razareruvad');
  await phone.signIn('4155550109');

  const site = page.frameLocator('iframe');
  await site.getByRole('button', {name: 'Next'}).click();
  await site.getByRole('button', {name: 'Start'}).click();
  await page.clock.runFor(1000);
  await page.getByRole('button', {name: 'Skip'}).click();
  await page.clock.runFor(1000);
  await page.getByRole('button', {name: 'Skip'}).last().click();
  await expect(page.getByText('Welcome Nora')).toBeVisible();
  await expect(page.getByRole('tab')).toHaveText(['Home', 'Discover', 'Stats']);

  await page.getByRole('button', {name: 'Settings'}).click();
  await page.getByRole('button', {name: 'Help'}).click();
  await page.getByText('Contact us').click();
  await page.goBack();
  await expect(page.getByText('My account')).toBeVisible();
  await page.goBack();
  await page.getByRole('tab', {name: 'Stats'}).click();
  await expect(page.getByText('My assessments')).toBeVisible();

  await page.reload();
  await phone.skipSplash();
  await expect(page.getByText('Welcome Nora')).toBeVisible();
});
