/*
 * Checks the text of the last login, and the side menu on a small screen added for the test. Each
 * round opens the menu with its button, closes it in another way, and expects the focus and the
 * collapsed state back on the button.
 */
import { HeaderButton } from '../../src/kit/page/Screen.tsx';
import { lastLoginText } from '../../src/kit/sideMenu/lastLogin.ts';
import { SideMenu } from '../../src/kit/sideMenu/SideMenu.tsx';
import { expect, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('the last login reads like a date and a clock', () => {
  for (const [stored, shown] of [
    ['2024-03-05 14:07:09', '5 Mar 24, 2:07 PM'],
    ['2024-03-05 00:30:00', '5 Mar 24, 12:30 AM'],
    ['2024-12-31 12:05:59', '31 Dec 24, 12:05 PM'],
    ['', 'NA'],
    ['yesterday', ''],
  ]) {
    expect(lastLoginText(stored)).toBe(shown);
  }
});

test('the side menu closes with the back key, the escape key and a swipe', async ({ openApp }) => {
  const page = await openApp();
  const control = <HeaderButton id="MenuButton" run="toggleSideMenu" icon="menu" label="Menu" />;
  await addScreen(page, 'Menu', {
    body: (
      <>
        {control}
        <SideMenu />
      </>
    ),
    script: 'fernlight.app.load_Menu = () => fernlight.app.initSwipeMenu();',
  });
  await launch(page, 'Menu');
  const button = page.locator('.pt-page-current #MenuButton');
  const menu = page.getByRole('navigation', { name: 'Main menu' });
  const browser = await page.context().newCDPSession(page);
  // Ends at x 150, y 300. From y 300 this is a level swipe of 100 pixels to the left, which closes
  // the menu. From y 500 it rises 200 pixels, more than it moves sideways, and must leave the menu
  // open.
  const drag = async (fromY: number) => {
    const touch = (
      type: 'touchStart' | 'touchMove' | 'touchEnd',
      ...touchPoints: { x: number; y: number }[]
    ) => browser.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', { x: 250, y: fromY });
    await touch('touchMove', { x: 150, y: 300 });
    await touch('touchEnd');
  };
  await expect(button).toHaveAttribute('aria-expanded', 'false');
  // The back key's handler must return true, which means that it used the key, and the open
  // sidebar must be gone by then.
  for (const close of [
    () =>
      expect
        .poll(() =>
          page.evaluate(() => [fernlight.app.isAllowBackPressed(), document.querySelector('.open-sidebar')]),
        )
        .toEqual([true, null]),
    () => page.keyboard.press('Escape'),
    () => drag(300),
  ]) {
    await button.tap();
    // Waits until the menu's left edge has arrived at 0, so that no gesture starts while it is
    // still moving.
    await expect.poll(async () => (await menu.boundingBox())?.x).toBe(0);
    await expect(button).toHaveAttribute('inert');
    // Scrolls the entries.
    await drag(500);
    await expect(button).toHaveAttribute('inert');
    await close();
    await expect(menu).toBeHidden();
    await expect(button).toHaveAttribute('aria-expanded', 'false');
    await expect(button).toBeFocused();
  }
});
