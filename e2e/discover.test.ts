import {expect, Phone, test} from './phone';

test('the tip of the week leads to the videos, one of which plays', async ({page}) => {
  const phone = await Phone.start(page, 'razareruvad');
  await phone.signIn('4155550104');

  // A broken answer only keeps the user waiting until they come back.
  await phone.breakNextRequest('POST /content', {status: 500});
  await page.getByText('your upper back that is').click();
  await expect(page.getByLabel('Loading')).toBeVisible();
  await page.getByRole('tab', {name: 'Home'}).click();
  await page.getByRole('tab', {name: 'Discover'}).click();

  await page.getByRole('tab', {name: 'Pain points'}).click();
  await page.getByRole('button', {name: 'Play video: Loosen your neck'}).click();
  const player = page.getByRole('dialog', {name: 'Loosen your neck'});
  const video = player.locator('video');
  await expect(async () => {
    expect(await video.evaluate((film: HTMLVideoElement) => film.currentTime)).toBeGreaterThan(1);
  }).toPass();
  await page.keyboard.press('Escape');
  await expect(player).toBeHidden();
});
