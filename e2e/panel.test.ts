import {expect, test} from '@playwright/test';

test('the control panel turns brand, language and network of the phone beside it', async ({
  page,
}) => {
  await page.clock.install();
  await page.goto('/');
  const expectOnPhone = (text: string) =>
    expect(async () => {
      // The splash takes some seconds at every start.
      await page.clock.fastForward(6000);
      await expect(page.frameLocator('#phone').getByText(text)).toBeVisible({timeout: 500});
    }).toPass();

  await expectOnPhone('Create account');
  await page.getByText('Español').click();
  await expectOnPhone('Crear cuenta');

  await page.getByText('Velmo Kindra').click();
  await expectOnPhone('We care about your privacy');
  await page.getByText('Español').click();
  await expectOnPhone('Tu privacidad nos importa');

  await page.getByText('Offline').click();
  await expectOnPhone('Sin conexión a internet');
});

test('texts grow with the text size of the phone', async ({page}) => {
  await page.clock.install();
  await page.goto('/');
  const label = page.frameLocator('#phone').getByText('Create account');
  await expect(async () => {
    await page.clock.fastForward(6000);
    await expect(label).toBeVisible({timeout: 500});
  }).toPass();

  const readSize = (text: Element) => Number.parseFloat(getComputedStyle(text).fontSize);
  const usualSize = await label.evaluate(readSize);
  await page.getByText('Largest').click();
  await expect(label).toHaveCSS('font-size', `${2 * usualSize}px`);
});
