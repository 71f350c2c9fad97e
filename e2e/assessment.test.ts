import {expect, Phone, test} from './phone';

test('a new user is filmed, repeats a set that failed, and sees how their body moves', async ({
  page,
}) => {
  // Filming takes minutes, also when they pass faster.
  test.slow();
  const phone = await Phone.start(page, 'razareruvad');
  const tap = (name: string) => page.getByRole('button', {name}).click();
  await phone.judgeSet('FULL_SQUAT_Any_F', 'FAILED');
  await phone.signIn('4155550109');

  const site = page.frameLocator('iframe');
  await site.getByRole('button', {name: 'Next'}).click();
  await site.getByRole('button', {name: 'Start'}).click();
  for (const title of [
    'Let the fun begin!',
    'Dress for success',
    'Make sure the lighting is right',
  ]) {
    await expect(page.getByRole('heading', {name: title})).toBeVisible();
    await tap('Next');
  }
  await phone.setPace(20);
  await tap('Check my position');

  // All sets are filmed, and the films analysed.
  await tap('Redo unsuccessful sets');
  await phone.judgeSet('FULL_SQUAT_Any_F', 'SUCCESSFUL');
  await expect(page.getByText('Hips & Pelvis')).toBeVisible({timeout: 30_000});
  await tap('View My Plan');
  await expect(page.getByText('Welcome Nora')).toBeVisible();
  await page.getByRole('tab', {name: 'Stats'}).click();
  await expect(page.getByText('Assessment summary')).toBeVisible();
});
