import {expect, Phone, test} from './phone';

test('a new user pairs the sensor, which is off at first, and tunes it', async ({page}) => {
  const phone = await Phone.start(page, 'orvello');
  const button = (name: string) => page.getByRole('button', {name, exact: true});
  /** The sensor lives by its own clock, so the phone's may only run a little ahead. */
  const waitFor = (text: string) =>
    expect(async () => {
      await page.clock.runFor(1000);
      await expect(page.getByText(text)).toBeVisible({timeout: 50});
    }).toPass({intervals: [0]});

  await button('Log in').click();
  await page.getByLabel('Email or phone').fill('paula@example.com');
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', {exact: true}).fill('Upright-1');
  await page.keyboard.press('Enter');

  await phone.turnSensor({isOn: false});
  await button('Pair my sensor').click();
  await expect(page.getByText('Let’s pair your sensor')).toBeVisible();
  await button('Pair my sensor').last().click();
  await waitFor('Turn on your sensor');
  await waitFor('Sensor not connected');

  await phone.turnSensor({isOn: true});
  await button('Try again').click();
  await waitFor('Connected');
  await waitFor('80%');
  await expect(button('Connect your sensor')).toBeVisible();

  await page.getByRole('button', {name: 'Settings'}).click();
  await button('My sensor').click();
  await button('Sensor settings').click();
  await page.getByRole('radio', {name: 'Strong'}).click();
  await page.getByRole('button', {name: 'Upright Range'}).click();
  await page.getByRole('slider').press('ArrowLeft');
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '4');
  await expect.poll(() => phone.readAlertSettings()).toMatch(/^range 4,.* strength 1$/);
});
