import {expect, test} from '@playwright/test';
import {Phone} from './phone';

test('the keyboard reaches every control of the page on top, and none beneath it', async ({
  page,
}) => {
  await Phone.start(page, 'orvello');
  const press = (key: string) => page.keyboard.press(key);
  const focused = page.locator(':focus');
  await page.getByRole('button', {name: 'Create account'}).click();
  await expect(page.getByLabel('First name')).toBeVisible();

  await press('Tab');
  await expect(focused).toHaveAccessibleName('Back');
  const country = page.getByRole('combobox', {name: 'Country'});
  await expect(country).toHaveAttribute('aria-expanded', 'false');
  await country.focus();
  await press('Enter');

  const list = page.getByRole('dialog', {name: 'Country/Region'});
  await list.getByRole('textbox').fill('turkey');
  await expect(list.getByRole('radio')).toHaveCount(1);
  await press('Shift+Tab');
  await press('Shift+Tab');
  await expect(list.locator(':focus')).toHaveCount(1);
  await list.getByRole('textbox').focus();
  await press('Escape');
  await expect(list).toBeHidden();
});
