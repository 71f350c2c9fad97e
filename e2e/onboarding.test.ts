import {expect, Phone, test} from './phone';

test('a new user of the posture program pairs the sensor, which is off at first, and tunes it', async ({
  page,
}) => {
  await page.setViewportSize({width: 320, height: 568});
  const phone = await Phone.start(page, 'orvello', {textSize: 2});
  const site = page.frameLocator('iframe');
  const button = (name: string) => page.getByRole('button', {name, exact: true});
  const siteButton = (name: string) => site.getByRole('button', {name, exact: true});

  await phone.turnSensor({isOn: false});
  await button('Log in').click();
  await page.getByLabel('Email or phone').fill('stella@example.com');
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', {exact: true}).fill('Upright-1');
  await page.keyboard.press('Enter');

  await expect(siteButton('Next')).toBeVisible();
  // The loader stays for a moment.
  await page.clock.runFor(1000);
  await siteButton('Next').click();
  await siteButton('Done').click();

  await button('Pair my sensor').click();
  await phone.waitFor('Turn on your sensor');
  await expect(page.getByText('Turn on your sensor')).toBeInViewport({ratio: 1});
  await phone.waitFor('Sensor not connected', {isSensorOff: true});
  await phone.turnSensor({isOn: true});
  await button('Try again').click();
  await phone.waitFor('Connected');

  // From here on the phone's clock and the sensor's keep the same pace.
  await page.clock.resume();
  await siteButton('Calibrate').click();
  await siteButton('Start training').click();
  await expect(page.getByText('Welcome Stella')).toBeVisible();
  await expect(page.getByText('80%')).toBeVisible();

  await page.getByRole('button', {name: 'Settings'}).click();
  await button('My sensor').click();
  await button('Sensor settings').click();
  await page.getByRole('radio', {name: 'Strong'}).click();
  await page.getByRole('button', {name: 'Upright Range'}).click();
  await page.getByRole('slider').press('ArrowLeft');
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '4');
  await expect.poll(() => phone.readAlertSettings()).toMatch(/^range 4,.* strength 1$/);
});

test('a double tap on the way to support does not start the next pairing', async ({page}) => {
  const phone = await Phone.start(page, 'orvello');
  const button = (name: string) => page.getByRole('button', {name, exact: true});

  await phone.turnSensor({isOn: false});
  await button('Log in').click();
  await page.getByLabel('Email or phone').fill('paula@example.com');
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', {exact: true}).fill('Upright-1');
  await page.keyboard.press('Enter');

  await page.getByRole('button', {name: 'Settings'}).click();
  await button('My sensor').click();
  await button('Let’s pair your sensor').click();
  await expect(page.getByText('Sensor Info')).toBeVisible();
  await button('Let’s pair your sensor').last().click();
  await button('Pair my sensor').click();
  await phone.waitFor('Sensor not connected', {isSensorOff: true});
  await button('Try again').click();
  await phone.waitFor('Still unable to connect?', {isSensorOff: true});
  // The page beneath has its button in the same place.
  await button('Contact support').dblclick({delay: 50});
  await page.clock.runFor(1000);
  await expect(page.getByRole('heading', {name: 'Email us'})).toBeVisible();
  await expect(button('Pair my sensor')).toBeHidden();
});
