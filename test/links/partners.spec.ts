/*
 * These browser tests cover pages that belong to a partner: the portal's module in the container,
 * and web pages that the app opens and closes. The first test records what the module is told, the
 * second watches a page by its heading while addresses are reported to the app, and the third
 * replaces the app's exits with recorders and compares one list of events. The recorders have to
 * be in place before the steps that they watch.
 */
import type { Page } from '@playwright/test';
import type { Service } from '../../src/bank/service.ts';
import type * as webPages from '../../src/shell/partners/webPages.ts';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { isReady, typeLoginPin } from '../hands.ts';

/** What the partner's module in the container is told, in order. */
async function listenForModule(page: Page): Promise<void> {
  // Init scripts run before the page's own, so this has to be called before openApp(). Otherwise
  // NSService would already be set, and messages would be missed.
  await page.addInitScript(() => {
    globalThis.told = [];
    let service: Record<string, (text: string) => void>;
    // The setter catches the service when it is assigned and keeps a copy whose nativeServiceExt
    // takes notes. The getter hands out that copy, so callers go through it without knowing.
    Object.defineProperty(window, 'NSService', {
      set: (real) => {
        service = { ...real };
        service.nativeServiceExt = (text) => {
          const { action, IsParentAppLoggedIn, deepLink, TAPZO_Action } = JSON.parse(text);
          // The operator ?? keeps a detail of false, which || would drop.
          // TAPZO_SETPARENTAPPLOGINSTATUS with false is noted as "SETPARENTAPPLOGINSTATUS false",
          // and an action without a detail as its bare name.
          const detail = IsParentAppLoggedIn ?? deepLink ?? TAPZO_Action ?? '';
          if (action.startsWith('TAPZO_')) told.push(`${action.slice(6)} ${detail}`.trim());
          // The message is still passed on, so the app behaves as it does without the recorder.
          real.nativeServiceExt(text);
        };
      },
      get: () => service,
    });
  });
}

declare global {
  var told: string[];
}

const screen = (page: Page, id: string) => page.locator(`.pt-page-current #scr_${id}_main`);

test("a page of the portal waits for the customer's login and opens once", async ({ openApp, page }) => {
  await listenForModule(page);
  await openApp({ users: demoUser });
  await expect(screen(page, 'Login')).toBeVisible();
  await isReady(page);
  const askLogin = (request: object) =>
    onPhone(page, (phone, sent) => phone.callApp('fernlight.app.onUserLoginRequestCallback', sent), request);

  // Empties the list, so that messages from the start of the app don't count.
  await page.evaluate(() => told.splice(0));
  await askLogin({ TAPZO_deepLink: 'food/7' });
  await expect.poll(() => page.evaluate(() => told)).toEqual(['SETPARENTAPPLOGINSTATUS false']);
  await page.evaluate(() => told.splice(0));
  await typeLoginPin(page);
  await expect(screen(page, 'LandingPage')).toBeVisible();
  // The order matters: the module hears of the login first, is then started, and only then gets
  // the page that waited.
  const opened = ['SETPARENTAPPLOGINSTATUS true', 'LAUNCH_NOTIFYINIT S', 'INITOPENDEEPLINK food/7'];
  await expect.poll(() => page.evaluate(() => told)).toEqual(opened);
  // The waiting page is forgotten once it is open, or the next login would open it again.
  await expect.poll(() => page.evaluate(() => TAPZO_deepLink)).toBe('');
});

test("a partner's page closes at its end, and doesn't outlive the session", async ({ openApp, page }) => {
  await openApp();
  const open = () =>
    page.evaluate(() => {
      const { showBankPage } = loader.modules['./src/shell/partners/webPages.ts'] as typeof webPages;
      showBankPage('/terms', 'Terms');
    });
  const heading = page.getByRole('heading', { name: 'Terms' });
  const report = (URL: string) =>
    onPhone(page, (phone, address) => phone.callApp('fernlight.app.fnSuccess', { URL: address }), URL);
  await open();
  // An address on the same host but with another path isn't the end of the page. Only the one
  // reported next closes it.
  await report('http://search.example/other');
  await expect(heading).toBeVisible();
  await report('http://search.example/');
  await expect(heading).toBeHidden();
  await open();
  await expect(heading).toBeVisible();
  // The page was opened again for this: the end of the session has to close it without any report.
  await page.evaluate(() => fernlight.app.sessionerror());
  await expect(heading).toBeHidden();
});

test("a partner's page is opened safely, lives as the bank says, and ends only its own session", async ({
  openApp,
  page,
}) => {
  await openApp();
  // Everything runs in one call, because the replaced functions and the list live in the page.
  const done = await page.evaluate(async () => {
    const { plugin, util } = fernlight;
    const { leaveForBrowser, openPartnerPage, relayReport } = loader.modules[
      './src/shell/partners/openPage.ts'
    ] as typeof import('../../src/shell/partners/openPage.ts');
    const { markLogin } = loader.modules[
      './src/runtime/server/mark.ts'
    ] as typeof import('../../src/runtime/server/mark.ts');
    const { readBody } = loader.modules[
      './src/runtime/server/usualForms.ts'
    ] as typeof import('../../src/runtime/server/usualForms.ts');
    const seen: unknown[] = [];
    // Notes the text and goes on at once, as if the customer had read the message.
    util.displayMessage = (_code: string, text?: unknown, read?: unknown) => {
      seen.push(text);
      (read as () => void)();
    };
    plugin.launchWebview = (({ URL: address, postData }: { URL: string; postData: object }) =>
      seen.push(address, postData)) as never;
    // The real function is kept and still called, so that each page really ends before the next
    // step.
    const { closeWebview } = plugin;
    plugin.closeWebview = () => {
      seen.push('closed');
      closeWebview();
    };
    util.launchScreen = (id: string) => seen.push(id);
    fernlight.server.logout = () => seen.push('logged out');

    const funds = { title: 'Mutual Fund', post: { ReqParam: 'key' }, reports: 'fernlight.app.fnSuccess' };
    // Only the https address is opened, with its post data. Each of the others gives the message
    // about an invalid response instead.
    for (const address of ['http://funds.example', 'javascript:alert(1)', '', 'https://funds.example/']) {
      await openPartnerPage({ ...funds, address });
    }

    const service: Service<object, { answer: object }> = { name: 'SomeWebviewCB' };
    const actions = { DISBSUCCESS: () => seen.push('paid out') };
    markLogin(true);
    // A heartbeat changes nothing. DISBSUCCESS runs its action, closes the page and goes to the
    // dashboard. "constructor" is a name that every plain object inherits, and it must not count
    // as an action. The last answer ends the page with the message about the session.
    for (const answer of [
      { Status: '0', action: 'HEARTBEAT' },
      { Status: '0', action: 'DISBSUCCESS' },
      { Status: '0', action: 'constructor' },
      { status: '1' },
    ]) {
      plugin.carryRequest = ({ name, answered }) =>
        answered?.({ status: 'success', errors: [], body: readBody({ answer }, name) });
      await relayReport(service, {}, { node: 'answer', actions });
    }

    const late: (() => unknown)[] = [];
    // The real timer is kept for the pause below, since the replacement only collects callbacks
    // and never runs them.
    const wait = globalThis.setTimeout;
    globalThis.setTimeout = ((end: () => unknown) => late.push(end)) as never;
    for (const isNewCustomer of [true, false]) {
      markLogin(true);
      await leaveForBrowser('https://shares.example/', { stay: 1 });
      // Logging out and in again starts a new session, which the timer of the old one must leave
      // alone. So the first round adds only "later", and the second adds "later" and "logged out".
      if (isNewCustomer) {
        markLogin(false);
        markLogin(true);
      }
      seen.push('later');
      for (const end of late.splice(0)) end();
      // Lets work that the callbacks have started finish before the next round begins.
      await new Promise((go) => wait(go));
    }
    return seen;
  });
  const invalid = 'Invalid Response Received';
  expect(done).toEqual([
    ...[invalid, invalid, invalid, 'https://funds.example/', { ReqParam: 'key' }],
    ...['paid out', 'closed', 'LandingPage'],
    ...['closed', 'Invalid Session. Please try again later.', 'LandingPage'],
    ...['later', 'later', 'logged out'],
  ]);
});
