/*
 * Drives the kit's views in a browser and checks, without one, where leaving a screen leads. The
 * browser tests add small screens to the running app, define their views in a script that goes
 * with the markup, and act through buttons, Back and fernlight.app. The last test replaces a few
 * functions of fernlight in its own process, replays ways through the app with noteOpening and its
 * companions, and reads from a list where wayBack has led. Steps build on what earlier ones left,
 * so their order matters.
 */
import type { Locator, Page } from '@playwright/test';
import { Button } from '../../src/kit/button/Button.tsx';
import { Notice } from '../../src/kit/notice/Notice.tsx';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { ResultView } from '../../src/kit/result/ResultView.tsx';
import { Summary } from '../../src/kit/summary/Summary.tsx';
import { InView, View } from '../../src/kit/views/View.tsx';
import { wayBack } from '../../src/kit/views/wayBack.ts';
import { fernlight } from '../../src/runtime/namespace.ts';
import { keepSwitches } from '../../src/shell/availability/switches.ts';
import '../../src/shell/session/state.ts';
import { announceExit, announceMenu, finishPage, noteOpening } from '../../src/shell/navigation/way.ts';
import { expect, test } from '../desk.ts';
import { isRead, onScreen, pressBack } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * Leaves the app on the Transfer screen with its form in front. One view answers to both confirm
 * and panel: the summary and the Pay footer belong to both names, while the text in InView shows
 * for panel only. The script gives the two names different frames and ways back.
 */
async function openTransfer(page: Page): Promise<void> {
  for (const id of ['LandingPage', 'TransferMenu']) {
    await addScreen(page, id, { body: `<h1 id="header_title">${id}</h1>` });
  }
  const content = (
    <Screen title="Transfer">
      <View name="form" front>
        Form
      </View>
      <View name="confirm panel" footer={<Button run="pay">Pay</Button>}>
        <Summary id="rows" />
        <InView name="panel">Enter your PIN</InView>
      </View>
      <ResultView
        buttons={[
          { label: 'Try again', run: 'again', after: ['failure'] },
          { label: 'Done', run: 'goHome' },
        ]}
      />
    </Screen>
  );
  await addScreen(page, 'Transfer', {
    body: content,
    script: `
      const { defineViews } = loader.modules['./src/kit/views/views.ts'];
      fernlight.app.paintResult = loader.modules['./src/kit/result/result.ts'].paintResult;
      fernlight.app.views = defineViews({
        form: {},
        confirm: { title: 'Confirm', back: 'form' },
        panel: { header: false, back: null },
        result: { back: () => fernlight.util.launchScreen('TransferMenu') },
      });
      backPressed = fernlight.app.views.back;`,
  });
  // Launching the menu first gives Transfer an opener, so Back from the form has a screen to lead
  // to.
  for (const id of ['TransferMenu', 'Transfer']) {
    await launch(page, id);
    await onScreen(page, id);
  }
  await page.getByText('Form', { exact: true }).waitFor();
}

const show = (page: Page, name: string) => page.evaluate((view) => fernlight.app.views.show(view), name);
const current = (page: Page, id: string) => page.locator(`.pt-page-current #scr_${id}_main`);

test('one view is in front, with its own frame and its own way back', async ({ openApp }) => {
  const page = await openApp();
  await openTransfer(page);
  await show(page, 'confirm');
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Confirm');
  await expect(page.getByText('Form', { exact: true })).toBeHidden();
  await expect(page.getByText('Enter your PIN')).toBeHidden();
  await show(page, 'panel');
  await expect(page.getByText('Enter your PIN')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Pay' })).toBeVisible();
  await expect(page.locator('#header')).toBeHidden();

  // The panel has null as its way back, so Back does nothing and the PIN text stays. From confirm,
  // Back goes to the form, which has no title of its own and so gets the screen's, Transfer. One
  // more Back leaves the screen.
  await pressBack(page);
  await expect(page.getByText('Enter your PIN')).toBeVisible();
  await show(page, 'confirm');
  await pressBack(page);
  await expect(page.getByText('Form', { exact: true })).toBeVisible();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Transfer');
  await pressBack(page);
  await expect(current(page, 'TransferMenu')).toBeVisible();
  // A late answer of the bank still wants its view.
  await show(page, 'confirm');
  await expect(current(page, 'TransferMenu')).toHaveText('TransferMenu');
});

test('keys go on where a control was left, or from what replaced it', async ({ openApp }) => {
  const page = await openApp();
  const content = (
    <Screen title="Payees">
      <View name="list" front footer={<Button run="addPayee">Add payee</Button>}>
        <Notice id="holder" hidden>
          Asha Rao
        </Notice>
        <Button run="checkName">Check name</Button>
        <div>
          {['Ravi', 'Meera', 'Divya'].map((name) => (
            <Button key={name} run="deletePayee">
              {name}
            </Button>
          ))}
        </div>
      </View>
      <View name="form">
        <p>Who is it?</p>
      </View>
    </Screen>
  );
  await addScreen(page, 'Payees', {
    body: content,
    script: `
      const { defineViews } = loader.modules['./src/kit/views/views.ts'];
      const views = defineViews({ list: {}, form: { title: 'New payee' } });
      backPressed = views.back;
      Object.assign(fernlight.app, {
        addPayee: () => views.show('form'),
        deletePayee: (row) => row.remove(),
        checkName(button) {
          button.classList.add('dispnone');
          document.getElementById('holder').classList.remove('dispnone');
        },
      });`,
  });
  await launch(page, 'Payees');
  await onScreen(page, 'Payees');
  const button = (name: string) => page.getByRole('button', { name });
  const view = (name: string) => page.getByRole('group', { name, exact: true });
  // The cases share one page, so their order counts. Check name hides itself and shows the notice,
  // which gets the focus. Removing the middle name moves the focus to the next one; that is then
  // the last, so its removal leads back to the first; and once no name is left, the view itself
  // takes the focus.
  const cases: [pressed: string, next: Locator][] = [
    ['Check name', page.locator('#holder')],
    ['Meera', button('Divya')],
    ['Divya', button('Ravi')],
    ['Ravi', view('Payees')],
    ['Add payee', view('New payee')],
  ];
  for (const [pressed, next] of cases) {
    await isRead(button(pressed));
    await button(pressed).press('Enter');
    await expect(next).toBeFocused();
  }
  await expect(view('New payee')).toHaveAccessibleDescription('Who is it?');
  // The form names no way back here, yet Back returns to the list, and the focus to the button
  // that opened the form.
  await pressBack(page);
  await expect(button('Add payee')).toBeFocused();
});

test('the second tap of a double tap does nothing on a page that has changed, or from which a message has gone', async ({
  openApp,
}) => {
  const page = await openApp();
  await openTransfer(page);
  await page.evaluate(() => {
    const app = fernlight.app as unknown as { paid: number; pay(): void };
    app.paid = 0;
    app.pay = () => (app.paid += 1);
  });
  // In one step: a busy machine would take longer between the two than a finger.
  const doubleTap = () =>
    page.evaluate(async () => {
      // The first tap either closes an open message or, if there is none, changes the view. The
      // close listener is attached before the click, so the event can't slip by.
      const ok = document.getElementById('popup_ok');
      if (ok) {
        const closed = new Promise((resolve) => ok.closest('dialog')!.addEventListener('close', resolve));
        ok.click();
        await closed;
      } else fernlight.app.views.show('confirm');
      // The second tap lands where Pay and Back lie, on whatever elementFromPoint finds on top
      // there. Sending the click to the control itself would bypass anything that covers it.
      for (const control of ['[data-run=pay]', '#BackButton']) {
        const beneath = document.querySelector(`.pt-page-current ${control}`)!;
        const { x, y, width, height } = beneath.getBoundingClientRect();
        const tapped = document.elementFromPoint(x + width / 2, y + height / 2)!;
        tapped.dispatchEvent(new MouseEvent('click', { bubbles: true }));
      }
    });
  await doubleTap();
  await page.locator('.arriving').waitFor({ state: 'detached' });
  await page.evaluate(() => fernlight.util.displayMessage('QZR-LOGIN-TECH'));
  await page.locator('#popup_ok').waitFor();
  await doubleTap();
  const pay = page.getByRole('button', { name: 'Pay' });
  await pay.tap();
  // Exactly 1 proves both halves: the taps right after a change added nothing, and a later real
  // tap still pays. Had Back acted, the form would be in front and Pay couldn't be tapped.
  await expect.poll(() => page.evaluate(() => (fernlight.app as unknown as { paid: number }).paid)).toBe(1);
});

test('rows show what came as text, sum and payee first, a dash for nothing, and each result its own follow-up', async ({
  openApp,
}) => {
  const page = await openApp();
  await openTransfer(page);
  await page.evaluate(() => {
    const sum = ['Amount', '₹ 5.00', { total: true }];
    // The row marked as total comes last here but is expected first, followed by Pay to. An empty
    // Remarks row disappears, while an empty Fee shows a dash. 0 is a value and stays 0, false
    // makes no row, and the tags in the Payee row appear as plain characters.
    const rows = [
      ['Remarks', ''],
      ['Flat', '6-3-1986'],
      ['Fee', ''],
      ['Payee', '<b>Asha</b>'],
      ['Pay to', 'Meera Nair'],
      ['Charges', 0],
      false,
      sum,
    ];
    const texts = { title: 'Payment Failed', reason: 'Limit reached', reference: '' };
    fernlight.app.paintResult({ verdict: 'failure', ...texts, rows });
  });
  await show(page, 'result');
  const rows = page.locator('#result_rows .summary-row');
  await expect(rows).toHaveText([
    'Amount₹ 5.00',
    'Pay toMeera Nair',
    'Flat6-3-1986',
    'Fee-',
    'Payee<b>Asha</b>',
    'Charges0',
  ]);
  // A long name breaks below its label.
  await expect(rows.getByText('Meera Nair')).toHaveCSS('text-align', 'center');
  await expect(page.getByText('Limit reached')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await page.evaluate(() => {
    // The result view is still in front, so painting again is enough. The old rows must go: only
    // the reference is left, and Try again, bound to a failure, hides.
    fernlight.app.paintResult({ verdict: 'success', title: 'Payment Successful', reference: 'U1' });
  });
  await expect(rows).toHaveText(['Reference numberU1']);
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
});

test('leaving a screen leads to the previous one, or further back if the screen says so', () => {
  const led: string[] = [];
  let isAllowed = true;
  // What wayBack consults is set here: empty data, a screen that allows Back, a list in place of
  // real launches, a layout for Offers only, and a switch that turns Closed off.
  fernlight.data = {} as typeof fernlight.data;
  fernlight.app.isAllowBackPressed = () => isAllowed;
  fernlight.util.launchScreen = (id: string) => void led.push(id);
  fernlight.util.getLayout = (id: string) => (id === 'Offers' ? 'Phone' : '');
  keepSwitches([{ PARAM_NAME: 'Closed', PARAM_VALUE: 'N' }]);
  // Each case gives a way, the screen named to wayBack, and where it must lead. In the second, Hub
  // is on the way and wins over Form, the direct opener. In the third, Hub was never opened, so
  // the opener LandingPage is right. With isHome, an open Form still leads to Camera, but a
  // finished one leads to Accounts, the named screen.
  const cases: [way: string, named: string | undefined, next: string, isHome?: boolean][] = [
    ['LandingPage Accounts Details', undefined, 'Accounts'],
    ['LandingPage Hub Form Outcome', 'Hub', 'Hub'],
    ['LandingPage Form', 'Hub', 'LandingPage'],
    ['LandingPage Services(menu) Cards', 'LandingPage', 'Services'],
    ['LandingPage Services(menu) Cards Limits', 'Cards', 'Cards'],
    ['LandingPage Accounts Details Accounts', undefined, 'LandingPage'],
    ['LandingPage Accounts Details LandingPage Offers', undefined, 'LandingPage'],
    ['LandingPage Form(done) Requests', undefined, 'LandingPage'],
    ['LandingPage Camera Form', 'Accounts', 'Camera', true],
    ['LandingPage Camera Form(done)', 'Accounts', 'Accounts', true],
    ['LandingPage Camera Form(paid) Accounts', undefined, 'LandingPage'],
    ['LandingPage Accounts Camera Form(paid) Offers', undefined, 'Accounts'],
    ['LandingPage OtherHub Form(done)', 'Hub', 'OtherHub'],
    ['LandingPage Form List(back)', undefined, 'LandingPage'],
    // A link that has waited for the order opens before the hub is there.
    ['LandingPage Hub Form(done) Hub(unseen) Offers', undefined, 'Hub'],
    // Without accounts, the form leads on at once, whenever the customer comes to it.
    ['LandingPage Form Accounts Form Accounts', undefined, 'LandingPage'],
    ['LandingPage Hub Closed Form(done)', undefined, 'Hub'],
    ['LandingPage Closed Camera Form(done)', 'Closed', 'LandingPage'],
    ['LandingPage Camera Form(done)', 'Closed', 'LandingPage', true],
  ];
  for (const [way, screen, next, isHome] of cases) {
    let from: ScreenId = 'Login';
    for (const step of way.split(' ')) {
      // Form(paid) splits into Form, paid and an empty rest; a step without brackets has no mark.
      // A paid step announces the exit before it finishes the page. After an unseen one, from
      // stays put, so the next screen counts as opened from the earlier one.
      const [to, mark] = step.split(/[()]/) as [ScreenId, string?];
      noteOpening(from, to, mark === 'back');
      if (mark === 'menu') announceMenu();
      if (mark === 'paid') announceExit({ screen: 'Accounts', isHome: true });
      if (mark === 'done' || mark === 'paid') finishPage();
      if (mark !== 'unseen') from = to;
    }
    wayBack({ screen: screen as ScreenId, isHome })();
    expect(led.pop(), way).toBe(next);
  }
  // Outside scripts can read who has opened a screen, or set where it leads back to.
  const { retrieve, store } = fernlight.util;
  noteOpening('LandingPage', 'TransferHistory');
  expect(retrieve('TRANSFERBACK')).toBe('LandingPage');
  // Offers has a layout, so the stored name is followed. Nowhere has none, and the way falls back
  // to LandingPage, the opener.
  store('TRANSFERBACK', 'Offers');
  wayBack()();
  expect(led.pop()).toBe('Offers');
  store('TRANSFERBACK', 'Nowhere');
  wayBack()();
  expect(led.pop()).toBe('LandingPage');
  // A function given to wayBack runs in place of a launch. With isAllowed off, the last call adds
  // nothing, so the list ends with this one entry.
  wayBack(() => led.push('question'))();
  isAllowed = false;
  wayBack()();
  expect(led).toEqual(['question']);
});
