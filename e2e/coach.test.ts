import {expect, Phone, test} from './phone';

test('a message reaches the coach, who answers', async ({page}) => {
  const phone = await Phone.start(page, 'razareruvad');
  await phone.signIn('4155550107');
  await page.getByRole('tab', {name: 'Coach'}).click();
  await expect(page.getByText('I’m Dana, your coach')).toBeVisible();

  await page.getByLabel('Message').fill('My knee hurts.');
  await page.getByRole('button', {name: 'Send message'}).click();
  await phone.setPace(10);
  await expect(page.getByText('where exactly is it, and since when?')).toBeVisible();
  await expect(page.getByText('My knee hurts.')).toBeVisible();
});

test('whoever goes up in a long chat keeps their place while older messages are drawn', async ({
  page,
}) => {
  const phone = await Phone.start(page, 'razareruvad');
  for (let count = 1; count <= 60; count += 1) {
    await phone.writeAsCoach(1008, `Message ${count}.`);
  }
  await phone.signIn('4155550107');
  await page.getByRole('tab', {name: 'Coach'}).click();
  await expect(page.getByText('Message 60.')).toBeInViewport();

  await page.getByText('Message 60.').hover();
  await page.mouse.wheel(0, -9000);
  await expect(page.getByText('Message 30.')).toBeAttached();
  await expect(page.getByText('Message 31.')).toBeInViewport();
  await page.mouse.wheel(0, -9000);
  await expect(page.getByText('I’m Dana, your coach')).toBeAttached();
});
