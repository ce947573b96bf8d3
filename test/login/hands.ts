import type { Page } from '@playwright/test';

type LoginRecords = typeof import('../../src/shell/users/loginRecords.ts');

/** As if the phone's first user had agreed ("Y"), or the phone had learned their finger ("R"). */
export async function setFingerprint(page: Page, state: 'Y' | 'R'): Promise<void> {
  await page.evaluate(async (value) => {
    const records = loader.modules['./src/shell/users/loginRecords.ts'] as LoginRecords;
    await records.setLoginState('fingerprint', value);
  }, state);
}

export const fingerprintState = (page: Page) => page.evaluate(() => Qzr.addUser.FPTList[0].TouchID);
