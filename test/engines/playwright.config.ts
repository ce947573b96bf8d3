import { defineConfig } from '@playwright/test';
import { engineNames, type Shared } from './phone.ts';

/** Tests in the engines of customers' phones, which differ from a developer's. */
export default defineConfig<object, Shared>({
  testDir: '.',
  outputDir: '../../test-results/engines',
  globalSetup: './install.ts',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  retries: process.env.CI ? 2 : 0,
  timeout: 120_000,
  reporter: [['list'], ['./count.ts']],
  projects: engineNames.map((engineName) => ({ name: engineName, use: { engineName } })),
});
