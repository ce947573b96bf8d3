/*
 * Checks the sheet, a dialog that slides over a page, on a small screen with a button to open it.
 * openWithSheet adds that screen, opens the sheet and waits until it has arrived. Its script
 * records taps and back keys that get through to the screen in fernlight.app.seen, so an empty
 * list means that the sheet or the app has held them off. The tests cover focus, the back key,
 * dragging, changes of page, the busy state and the change from one sheet to another.
 */
import type { Page } from '@playwright/test';
import { renderToString } from 'preact-render-to-string';
import { Button } from '../../src/kit/button/Button.tsx';
import { Sheet } from '../../src/kit/sheet/Sheet.tsx';
import { expect, test } from '../desk.ts';
import { answer, pressBack } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

async function openWithSheet(page: Page, dismissable = true): Promise<void> {
  // The screen's own backPressed writes 'back' into the list. This is how the tests tell a key
  // that the sheet has used from one that was passed on.
  await addScreen(page, 'Accounts', {
    body: renderToString(
      <>
        <Button run="openSheet" with={['choose']}>
          Choose
        </Button>
        <Sheet id="choose" title="Choose an account" dismissable={dismissable}>
          <Button run="chosen">Savings</Button>
        </Sheet>
      </>,
    ),
    script: `
      fernlight.app.seen = [];
      fernlight.app.chosen = () => fernlight.app.seen.push('chosen');
      backPressed = () => fernlight.app.seen.push('back');`,
  });
  await launch(page, 'Accounts');
  // As on an iPhone, a tap gives a button no focus.
  await page.evaluate(() => document.addEventListener('mousedown', (event) => event.preventDefault()));
  await page.getByRole('button', { name: 'Choose' }).click();
  // Until then, it takes no taps.
  await page.waitForFunction(() => !document.getAnimations().length && !document.querySelector('.arriving'));
}

const seen = (page: Page) => page.evaluate(() => fernlight.app.seen);

test('a sheet keeps the focus, and the back key closes it before it does anything else', async ({
  openApp,
}) => {
  const page = await openApp();
  await openWithSheet(page);
  const sheet = page.getByRole('dialog', { name: 'Choose an account' });
  for (let step = 0; step < 4; step += 1) {
    await page.keyboard.press('Tab');
    // The selector matches parts of the page beside the dialog, so null means that the focus has
    // not escaped behind the sheet. Several steps are needed to get past the last control in it.
    expect(await page.evaluate(() => document.activeElement?.closest('.rolepage > :not(dialog)'))).toBeNull();
  }
  // An order from the sheet is on its way.
  await page.evaluate(() => {
    loader.startLoader();
    // While the loader runs, the back key must not close the sheet, or the customer would lose
    // sight of an order that is under way.
    backPressed();
  });
  await expect(sheet).toBeVisible();
  await page.evaluate(() => {
    loader.stopLoader();
    fernlight.util.displayMessage('QZR-LOGIN-TECH');
    // The message lies in front and still wants its answer, so this key may close neither the
    // message nor the sheet.
    backPressed();
  });
  await answer(page, 'OK');
  await expect(sheet).toBeVisible();
  await pressBack(page);
  await expect(sheet).toBeHidden();
  // The tap itself gave the button no focus, so the sheet has to put it there when it closes.
  await expect(page.getByRole('button', { name: 'Choose' })).toBeFocused();
  // Of three back keys so far, none has reached the screen. With the sheet gone, the next one
  // does.
  await expect.poll(() => seen(page)).toEqual([]);
  await pressBack(page);
  await expect.poll(() => seen(page)).toEqual(['back']);
  // A sheet that opens while a message waits for an answer leaves the message in front.
  await page.evaluate(() => {
    fernlight.util.displayMessage('QZR-LOGIN-TECH');
    fernlight.app.openSheet('choose');
  });
  await answer(page, 'OK');
  await expect(sheet).toBeVisible();
});

test('a sheet is closed by dragging it down far enough', async ({ openApp }) => {
  const page = await openApp();
  await openWithSheet(page);
  const sheet = page.getByRole('dialog');
  // The box is measured before dragging, because the sheet moves along with the pointer.
  const { x, y, height } = (await sheet.boundingBox())!;
  const drag = async (distance: number) => {
    await page.mouse.move(x + 60, y + 20);
    await page.mouse.down();
    await page.mouse.move(x + 60, y + 20 + distance, { steps: 3 });
    await page.mouse.up();
  };
  // The limit lies somewhere between a sixth and a half of the height: a sheet 300 pixels high
  // stays after 50 and closes after 150.
  await drag(height / 6);
  await expect(sheet).toBeVisible();
  await drag(height / 2);
  await expect(sheet).toBeHidden();
});

test('only the screen closes a sheet that the customer must not dismiss', async ({ openApp }) => {
  const page = await openApp();
  await openWithSheet(page, false);
  const sheet = page.getByRole('dialog');
  await page.keyboard.press('Escape');
  // One press isn't enough of a test, because Chromium can close a dialog on a second Escape even
  // if the page has prevented the first.
  await page.keyboard.press('Escape');
  await page.mouse.click(180, 250);
  await pressBack(page);
  await expect(sheet).toBeVisible();
  // A sheet that can't be dismissed passes the back key on to the screen, once for the one key
  // pressed. Escape adds nothing to the list.
  await expect.poll(() => seen(page)).toEqual(['back']);
  await page.evaluate(() => fernlight.app.closeSheet('choose'));
  await expect(sheet).toBeHidden();
});

test('a sheet disappears with its page, not after it', async ({ openApp }) => {
  const page = await openApp();
  // The page must leave with its animation here, because the check looks at the sheet during that
  // time.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await openWithSheet(page);
  await addScreen(page, 'Next');
  // This isn't awaited yet, since the promise resolves when the page is leaving. The observer
  // reads the style at that very moment; a look after the animation would come too late to notice
  // a sheet that lingers.
  const display = page.evaluate(
    () =>
      new Promise((resolve) => {
        new MutationObserver(() => {
          const leaving = document.querySelector('.pt-forward-out dialog');
          if (leaving) resolve(getComputedStyle(leaving).display);
        }).observe(document.body, { subtree: true, attributeFilter: ['class'] });
      }),
  );
  await launch(page, 'Next', 9);
  expect(await display).toBe('none');
});

test('while the app is busy no tap reaches an open sheet', async ({ openApp }) => {
  const page = await openApp();
  await openWithSheet(page);
  const button = (await page.getByRole('button', { name: 'Savings' }).boundingBox())!;
  // The tap goes to a point on the screen. A tap on the locator would wait until the button can
  // receive it, and so would never test a covered one.
  const tap = () => page.touchscreen.tap(button.x + 40, button.y + 20);
  await page.evaluate(() => loader.startLoader());
  await tap();
  await expect.poll(() => seen(page)).toEqual([]);
  await page.evaluate(() => loader.stopLoader());
  await tap();
  await expect.poll(() => seen(page)).toEqual(['chosen']);
});

test('an iPhone keeps the page at keyboard height while one sheet makes way for another', async ({
  openApp,
}) => {
  const page = await openApp({ device: 'IOS' });
  await openWithSheet(page);
  await page.evaluate(() => {
    // The copy has no children but keeps the attributes, including the id and open. Both are
    // changed before it is added, so that openSheet finds one sheet of that name and finds it
    // closed.
    const next = document.getElementById('choose')!.cloneNode() as HTMLDialogElement;
    next.id = 'next';
    next.open = false;
    document.querySelector('.rolepage')!.append(next);
    fernlight.app.closeSheet('choose');
    fernlight.app.openSheet('next');
    // The browser reports the end of the first one later.
    return new Promise<void>((done) => {
      // The close event comes as a later task, so a listener added after closeSheet is still in
      // time.
      document.getElementById('choose')!.addEventListener('close', () => done());
    });
  });
  const isKept = () => page.evaluate(() => document.body.classList.contains('modal-open'));
  // By now the end of the first sheet has been reported while the second is open. That report must
  // not take the class away; it goes when the last sheet closes.
  expect(await isKept()).toBe(true);
  await page.evaluate(() => fernlight.app.closeSheet('next'));
  await expect.poll(isKept).toBe(false);
});
