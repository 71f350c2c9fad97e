import {expect, Phone, test} from './phone';

test('a new user is filmed, sees how their body moves, and finds the results again', async ({
  page,
}) => {
  const phone = await Phone.start(page, 'razareruvad');
  await page.getByLabel('Phone number').pressSequentially('4155550109');
  await page.keyboard.press('Enter');
  const code = await phone.readCode('+14155550109');
  await page.getByLabel('Enter your verification code').pressSequentially(code);

  const site = page.frameLocator('iframe');
  await site.getByRole('button', {name: 'Next'}).click();
  await site.getByRole('button', {name: 'Start'}).click();
  for (const title of [
    'Let the fun begin!',
    'Dress for success',
    'Make sure the lighting is right',
  ]) {
    await phone.waitFor(title);
    await page.getByRole('button', {name: 'Next'}).click();
  }
  await phone.waitFor('Check my position');
  await page.getByRole('button', {name: 'Check my position'}).click();
  await phone.setPace(10);
  await phone.waitFor('View My Plan');
  await expect(page.getByText('Hips & Pelvis')).toBeVisible();
  await page.getByRole('button', {name: 'View My Plan'}).click();
  await phone.waitFor('Welcome Nora');
  await page.getByRole('tab', {name: 'Stats'}).click();
  await phone.waitFor('Assessment summary');
});
