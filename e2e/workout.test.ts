import type {Page} from '@playwright/test';
import {expect, Phone, test} from './phone';

const tap = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).click();

async function openWorkout(page: Page): Promise<void> {
  await page.getByRole('link', {name: 'Start Now'}).click();
  await tap(page, 'Start Now');
}

async function watchEndOfFilm(page: Page): Promise<void> {
  const film = page.locator('video');
  const readTime = () => film.evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(readTime).toBeGreaterThan(0);
  await film.evaluate((video: HTMLVideoElement) => {
    video.currentTime = video.duration - 0.5;
  });
}

test('a workout leads through its exercises and lessons to the next playlist', async ({page}) => {
  const phone = await Phone.start(page, 'razareruvad');
  await phone.signIn('4155550107');
  await openWorkout(page);
  await phone.setPace(10);
  await tap(page, 'Exercise without a sensor');

  const exercise = async (title: string) => {
    await expect(page.getByRole('heading', {name: title})).toBeVisible();
    // The exercise and its second set begin by themselves.
    await tap(page, 'Finish');
    await expect(page.getByTestId('set_amount_2')).toBeAttached();
    await tap(page, 'Finish');
  };
  await exercise('Chest Opener');
  await tap(page, 'Finished');
  await exercise('Seated March');
  await watchEndOfFilm(page);
  await exercise('Cat and Cow');

  await page.getByRole('slider', {name: 'How hard'}).press('ArrowRight');
  await page.getByRole('slider', {name: 'pain'}).press('ArrowRight');
  await tap(page, 'Submit answers');
  await expect(page.getByText('Great Job!')).toBeVisible();
  await expect(page.getByText('Shoulders and hips')).toBeVisible();
});

test('a sensor is paired on the way into a workout, and counts the repetitions', async ({page}) => {
  const phone = await Phone.start(page, 'razareruvad');
  await phone.signIn('4155550103');
  await openWorkout(page);
  await tap(page, 'My kit is here - help me set it up');
  await phone.setPace(10);
  await tap(page, 'Pair my sensor');
  await tap(page, 'Start exercising');

  await expect(page.getByText('Reps')).toBeVisible();
  await phone.raiseSensor({times: 30, degrees: 20, heldSeconds: 4});
  await expect(page.getByText('Too long in one position')).toBeVisible({timeout: 30_000});
});
