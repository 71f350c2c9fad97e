import {spawnSync} from 'node:child_process';
import {defineConfig} from '@playwright/test';

const port = Number(process.env.E2E_PORT ?? 4200);

/** The system's own Chromium. Without one, Playwright says how to download its own. */
const chromium =
  process.env.CHROMIUM ||
  spawnSync('sh', ['-c', 'command -v chromium'], {encoding: 'utf8'}).stdout?.trim() ||
  undefined;

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 4,
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
  timeout: 60_000,
  expect: {timeout: 10_000},
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: {width: 375, height: 778},
    launchOptions: {executablePath: chromium},
    trace: 'retain-on-failure',
  },
  // The finished browser build in a fresh world.
  webServer: {
    command:
      'node --disable-warning=ExperimentalWarning --disable-warning=MODULE_TYPELESS_PACKAGE_JSON simulator/server/main.ts',
    env: {PORT: String(port), APP_BUILD: 'dist/web'},
    port,
  },
});
