// A page that draws what scripts can't draw alone, with the app's own font.
import {execFileSync} from 'node:child_process';
import {readFile} from 'node:fs/promises';
import {chromium} from '@playwright/test';

/** Gives the page to `work` and closes the browser behind it. */
export async function withPage(work) {
  const executablePath =
    process.env.CHROMIUM ?? execFileSync('sh', ['-c', 'command -v chromium']).toString().trim();
  const browser = await chromium.launch({executablePath});
  try {
    const page = await browser.newPage();
    const font = await readFile('src/assets/fonts/Gilroy-SemiBold.ttf', 'base64');
    await page.setContent(
      `<style>@font-face {font-family: Gilroy; src: url(data:font/ttf;base64,${font})}</style>`,
    );
    return await work(page);
  } finally {
    await browser.close();
  }
}
