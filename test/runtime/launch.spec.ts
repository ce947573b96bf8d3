import { expect, test } from '../desk';

test('a fresh phone shows the first screen', async ({ openApp }) => {
  const page = await openApp();
  await expect(page.locator('#scr_SignUp_main')).toBeVisible();
  await expect(page.locator('#vylloader')).toHaveClass(/dispnone/);
});
