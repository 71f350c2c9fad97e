import {expect, Phone, test} from './phone';

test('a new user pairs the sensor, which is off at first, and tunes it', async ({page}) => {
  const phone = await Phone.start(page, 'orvello');
  const button = (name: string) => page.getByRole('button', {name, exact: true});

  await button('Log in').click();
  await page.getByLabel('Email or phone').fill('paula@example.com');
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', {exact: true}).fill('Upright-1');
  await page.keyboard.press('Enter');

  await phone.turnSensor({isOn: false});
  await button('Pair my sensor').click();
  await expect(page.getByText('Let’s pair your sensor')).toBeVisible();
  await button('Pair my sensor').last().click();
  await phone.waitFor('Turn on your sensor');
  await phone.waitFor('Sensor not connected');

  await phone.turnSensor({isOn: true});
  await button('Try again').click();
  await phone.waitFor('Connected');
  await phone.waitFor('80%');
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
