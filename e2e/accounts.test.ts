import type {Page} from '@playwright/test';
import {expect, Phone, test} from './phone';

const PASSWORD = 'Upright-1';

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const codeField = (page: Page) => page.getByLabel('Enter your verification code');

/** Everyone who takes part has a number that nobody else has. */
const createPerson = () => {
  // Local numbers begin with 2 or more.
  const digits = `2${String(Math.floor(Math.random() * 1e6)).padStart(6, '0')}`;
  return {email: `alex${digits}@example.com`, phone: `415${digits}`};
};

async function enterCode(page: Page, code: string): Promise<void> {
  // Also clears what is there.
  await codeField(page).click({position: {x: 10, y: 10}});
  await codeField(page).pressSequentially(code);
}

test('a new user signs up, mistypes the code, and gets in', async ({page}) => {
  // Then the button and the fields are not in sight together.
  const phone = await Phone.start(page, 'orvello', {textSize: 2});
  const person = createPerson();
  await button(page, 'Create account').click();
  await button(page, 'Create account').click();
  await expect(page.getByText('First name is required')).toBeInViewport();

  await page.getByLabel('First name').fill('Alex');
  await page.getByLabel('Last name').fill('Miller');
  await button(page, 'Create account').click();
  await expect(page.getByText('Phone is required')).toBeInViewport();
  await page.getByLabel('Phone number').pressSequentially(person.phone);
  await page.getByLabel('Email').fill(person.email);
  await page.getByLabel('Password', {exact: true}).fill(PASSWORD);

  await phone.breakNextRequest('POST /orvello/user/signup', {status: 500});
  await button(page, 'Create account').click();
  await button(page, 'Try again').click();
  await expect(page.getByLabel('Email')).toHaveValue(person.email);
  await button(page, 'Create account').click();

  const code = await phone.readCode(`+1${person.phone}`);
  await enterCode(page, code === '0000' ? '1111' : '0000');
  await expect(page.getByText('doesn’t seem right')).toBeVisible();
  await button(page, 'Got it').click();
  // The number is verified, whether or not the app hears more of it.
  await phone.breakNextRequest('GET /user', {status: 500});
  await expect(codeField(page)).toBeFocused();
  await page.keyboard.type(code);
  await expect(codeField(page)).toBeHidden();
});

test('a user signs in, stays signed in, and leaves nothing for the next one', async ({page}) => {
  const phone = await Phone.start(page, 'orvello');
  const signIn = async (email: string, password: string) => {
    await button(page, 'Log in').click();
    await page.getByLabel('Email or phone').fill(email);
    await page.keyboard.press('Enter');
    await page.getByLabel('Password', {exact: true}).fill(password);
    await page.keyboard.press('Enter');
  };

  await phone.breakNextRequest('POST /orvello/user/login', {isLost: true});
  await signIn('paula@example.com', 'Upright-2');
  await expect(page.getByText('No internet connection')).toBeVisible();
  await button(page, 'Got it').click();
  await button(page, 'Next').click();
  await expect(page.getByText('match our records')).toBeVisible();
  await button(page, 'Try again').click();
  await page.getByLabel('Password', {exact: true}).fill(PASSWORD);
  await page.keyboard.press('Enter');
  await expect(page.getByText('Welcome Paula')).toBeVisible();

  await page.reload();
  await phone.skipSplash();
  await expect(page.getByText('Welcome Paula')).toBeVisible();

  await page.getByRole('button', {name: 'Settings'}).click();
  await button(page, 'My account').click();
  await button(page, 'Log out').click();
  await button(page, 'Log out').last().click();
  await signIn('olivia@example.com', PASSWORD);
  await expect(page.getByText('Welcome Olivia')).toBeVisible();
  const stored = await page.evaluate(() => JSON.stringify(localStorage));
  expect(stored).toContain('olivia@example.com');
  expect(stored).not.toContain('paula@example.com');
});

test('a forgotten password is replaced by the code from the e-mail', async ({page}) => {
  const phone = await Phone.start(page, 'orvello');
  const email = 'rita@example.com';
  await button(page, 'Log in').click();
  await page.getByLabel('Email or phone').fill(email);
  await page.keyboard.press('Enter');
  await button(page, 'Forgot password?').click();
  await button(page, 'Enter Verification Code').click();

  // A new e-mail from either page makes the one before worthless.
  await page.clock.runFor(30_000);
  await button(page, 'Resend code').click();
  await button(page, 'Got it').click();
  await button(page, 'Back').click();
  await page.getByText('resend it').click();
  await button(page, 'Got it').click();
  await button(page, 'Enter Verification Code').click();
  await enterCode(page, await phone.readCode(email));

  const newPassword = page.getByLabel('New password', {exact: true});
  await newPassword.fill('upright-2');
  await button(page, 'Change my password').click();
  await expect(page.getByText('At least 1 uppercase character is required')).toBeVisible();
  await newPassword.fill('Upright-2');
  await phone.breakNextRequest('POST /orvello/user/update-password', {status: 503});
  await page.keyboard.press('Enter');
  await button(page, 'Try again').click();
  await button(page, 'Change my password').click();
  await button(page, 'Next').click();

  await page.getByLabel('Email or phone').fill(email);
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', {exact: true}).fill('Upright-2');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Welcome Rita')).toBeVisible();
});

test('a phone number signs in by a code', async ({page}) => {
  const phone = await Phone.start(page, 'orvello');
  await button(page, 'Log in').click();
  const field = page.getByLabel('Email or phone');
  await field.pressSequentially('+14155550199');
  await expect(field).toHaveValue('4155550199');
  await button(page, 'Next').click();
  await expect(page.getByText("We can't verify this number")).toBeVisible();
  await button(page, 'Retype number').click();
  await expect(field).toHaveValue('');

  await field.pressSequentially('(415) 555-0101');
  await page.keyboard.press('Enter');
  await phone.breakNextRequest('POST /orvello/user/login', {isLost: true});
  await enterCode(page, await phone.readCode('+14155550101'));
  await button(page, 'Got it').click();
  await button(page, 'Try again').click();
  await expect(page.getByText('Welcome Paula')).toBeVisible();
});

test('the exercise program is entered by phone number, with patience for typos', async ({page}) => {
  const phone = await Phone.start(page, 'razareruvad');
  const field = page.getByLabel('Phone number');
  await field.pressSequentially('4155550107');
  await phone.breakNextRequest('POST /auth/phone/code', {status: 500});
  await button(page, 'Get verification code').click();
  await button(page, 'Try again').click();
  await expect(field).toHaveValue('(415) 555-0107');
  await button(page, 'Get verification code').click();

  const code = await phone.readCode('+14155550107');
  const wrong = code === '0000' ? '1111' : '0000';
  await enterCode(page, wrong);
  await expect(page.getByText('doesn’t seem right')).toBeVisible();
  await page.keyboard.press('Escape');
  await phone.breakNextRequest('POST /auth/login', {status: 429});
  await enterCode(page, wrong);
  await expect(page.getByText('Too many attempts')).toBeVisible();
  await button(page, 'OK').click();

  await page.clock.runFor(30_000);
  await button(page, 'Resend code').click();
  await button(page, 'Got it').click();
  // The code is used up, though the app could not load its user.
  await phone.breakNextRequest('GET /user', {status: 500});
  await enterCode(page, await phone.readCode('+14155550107'));
  await expect(page.getByText('Welcome Kim')).toBeVisible();
});

test('changed policies are read and agreed to once', async ({page}) => {
  const phone = await Phone.start(page, 'razareruvad');
  await phone.signIn('4155550108');

  await page.getByRole('link', {name: 'Privacy Policy'}).click();
  await expect(page.frameLocator('iframe').getByText('We never sell it')).toBeVisible();
  await button(page, 'Back').click();
  await page.getByRole('checkbox').press('Space');
  await button(page, 'Continue').click();
  await expect(page.getByRole('checkbox')).toBeHidden();

  const check = page.waitForResponse(/\/consent\?/);
  await page.reload();
  await phone.skipSplash();
  expect(await (await check).json()).toEqual([]);
  await expect(page.getByText('Welcome Connie')).toBeVisible();
});
