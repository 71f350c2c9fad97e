import type {Page} from '@playwright/test';
import {type Brand, expect, Phone, test} from './phone';
import {expectAllInReach} from './reach';

const PHONES = [
  {name: 'a small Android', os: 'android', viewport: {width: 320, height: 568}},
  {name: 'an iPhone', os: 'ios', viewport: {width: 375, height: 778}},
] as const;

/** What the user taps on, and what the page or the sheet that opens shows. */
type Step = [control: string, text: string];

async function follow(page: Page, steps: Step[]): Promise<void> {
  for (const [name, text] of steps) {
    const control = page.getByRole('button', {name}).or(page.getByRole('tab', {name}));
    await control.or(page.getByRole('link', {name})).last().click();
    // Connecting the sensor can take a second attempt.
    await expect(page.getByText(text).last()).toBeVisible({timeout: 30_000});
    await expectAllInReach(page);
  }
}

for (const {name, os, viewport} of PHONES) {
  test.describe(`with enlarged text on ${name}, every control can be reached`, () => {
    test.use({viewport});
    // Many pages load for the first time.
    test.describe.configure({timeout: 120_000});
    const start = (page: Page, brand: Brand) => Phone.start(page, brand, {os, textSize: 1.3});

    test('in the posture program', async ({page}) => {
      const phone = await start(page, 'orvello');
      await expectAllInReach(page);
      await follow(page, [['Log in', 'Email or phone']]);
      await page.getByLabel('Email or phone').fill('paula@example.com');
      await follow(page, [['Next', 'Enter your password']]);
      await page.getByLabel('Password', {exact: true}).fill('Upright-1');
      await follow(page, [
        ['Next', 'Welcome Paula'],
        ['0 of 60 minutes', 'What is uptime?'],
        ['Got it', 'Weekly discovery'],
        ['Stats', 'Daily vibrations'],
        ['Discover', 'Short films'],
        ['Support', 'Contact our support'],
        ['Home', 'Weekly discovery'],
      ]);

      await phone.turnSensor({isOn: false});
      await page.getByRole('button', {name: 'Connect'}).click();
      await phone.waitFor('Sensor not connected', {isSensorOff: true});
      await expectAllInReach(page);
      await phone.turnSensor({isOn: true});
      await follow(page, [
        ['Try again', 'Calibrated'],
        ['Delay', 'Vibration Delay Time'],
      ]);
      await page.keyboard.press('Escape');

      await follow(page, [
        ['Settings', 'My settings'],
        ['Help', 'Contact us'],
        ['My sensor', 'Sensor settings'],
        ['Sensor settings', 'Strong'],
        ['Back', 'My settings'],
        ['My account', 'Personal info'],
        ['Edit: Personal info', 'Save'],
        ['Back', 'Personal info'],
        ['Back', 'My settings'],
        ['Back', 'Calibrated'],
        ['Kindra', 'Welcome to Orvello Kindra!'],
      ]);
    });

    test('in the exercise program', async ({page}) => {
      const phone = await start(page, 'razareruvad');
      await expectAllInReach(page);
      await phone.signIn('4155550103');
      await follow(page, [
        ['My Plan', 'Low Back'],
        ['Back', 'Start Now'],
        ['Posture', 'Disconnected'],
        ['Connect', 'Calibrated'],
        ['Coach', 'Dana'],
        ['Discover', 'Short films'],
        ['Stats', 'Daily vibrations'],
        ['Home', 'Start Now'],
        ['Start Now', 'You will need:'],
        ['Start Now', 'Place the Sensor'],
        ['Start exercising', 'Chest Opener'],
      ]);
      await phone.waitFor('Reps');
      await expectAllInReach(page);
      await follow(page, [['Pause', 'Resume']]);
    });

    test('in the camera program', async ({page}) => {
      const phone = await start(page, 'razareruvad');
      await phone.signIn('4155550104');
      await follow(page, [
        ['Stats', 'Assessment summary'],
        ['New Assessment', 'Redo the assessment'],
        ["Let's Start", 'Continue with the same area?'],
      ]);
      await page.getByRole('button', {name: 'Yes'}).click();
      const begin = page.frameLocator('iframe').getByRole('button', {name: 'Start'});
      await expect(begin).toBeVisible();
      // Also lets the page slide in: a click into a frame that moves misses.
      await expectAllInReach(page);
      await begin.click();
      await expect(page.getByText('Let the fun begin!')).toBeVisible();
      await follow(page, [
        ['Next', 'Are you comfortable squatting on one leg?'],
        ['Yes', 'Are you comfortable jumping up and down?'],
        ['Yes', 'Dress for success'],
        ['Next', 'Make sure the lighting is right'],
        ['Next', 'Check my position'],
        ['Check my position', 'Your entire body is inside the frame'],
      ]);
    });
  });
}
