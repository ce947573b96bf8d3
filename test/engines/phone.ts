import { test as base, demoPin } from '../desk.ts';
import type { Engine } from './engine.ts';
import { Hands } from './hands.ts';
import { openOldChromium } from './oldChromium.ts';
import { openWebKit } from './webKit.ts';

/** The browsers in which customers hold the app, each with the phone that it says it is. */
const engines = {
  WebKit: { launch: openWebKit, device: 'IOS' },
  'Chromium 80': { launch: openOldChromium, device: 'ANDROID' },
};

type EngineName = keyof typeof engines;
export const engineNames = Object.keys(engines) as EngineName[];

export interface Shared {
  engineName: EngineName;
  engine: Engine;
}

interface Fixtures {
  /** Opens the app on a fresh phone, whose customers are registered as "10234567:Asha". */
  openPhone(users?: string): Promise<Hands>;
}

export const test = base.extend<Fixtures, Shared>({
  engineName: ['WebKit', { option: true, scope: 'worker' }],
  engine: [
    async ({ engineName }, use, { workerIndex }) => {
      const engine = await engines[engineName].launch(workerIndex);
      await use(engine);
      await engine.close();
    },
    { scope: 'worker', timeout: 60_000 },
  ],
  openPhone: async ({ desk, engine, engineName }, use, testInfo) => {
    await use(async (users = '') => {
      const { device } = engines[engineName];
      const phone = `${testInfo.testId}-${testInfo.retry}-${Date.now()}`;
      await engine.open(
        `${desk.address}/?${new URLSearchParams({ phone, device, ...(users && { users }) })}`,
      );
      const hands = new Hands(engine);
      await hands.until(
        () => document.querySelector('.pt-page-current .rolepage') !== null || "The app doesn't start",
      );
      // On a phone that reads its messages an OTP would be filled in automatically.
      await hands.run(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
      return hands;
    });
    if (testInfo.status === testInfo.expectedStatus) return;
    const body = await engine.takePicture().catch(() => undefined);
    if (body) await testInfo.attach('window', { body, contentType: 'image/png' });
  },
});

/** Logs in the demo customer and waits for the dashboard. */
export async function logIn(hands: Hands): Promise<void> {
  await hands.fill('#loginPin_1', demoPin);
  await hands.read('Fund Transfer');
}
