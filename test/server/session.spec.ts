/*
 * Checks how a session begins and ends, and that answers which come too late change neither. Most
 * tests log in straight through `reLogin` and compare the flag, the stored user ID and the name
 * that `state` reads. The last ones go through the login screen and let a held request outlive the
 * session. Where an order of replies matters, a route holds a request back or a reply is handed to
 * the container's callback by hand, and `serverCallCounter` tells when the app has dealt with what
 * was under way.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { logIn as logInHome, onScreen } from '../hands.ts';

const pin = '135790';

/** Logs in as the login screen does. Returns the status of the reply and of the login. */
const logIn = (page: Page, entered = pin) =>
  page.evaluate(
    (value) =>
      new Promise<string[]>((done) => {
        // Two statuses are returned because a refused PIN is still an answered request: it gives
        // `success` for the reply and `false` for the login.
        fernlight.server.reLogin('10234567', value, (_callId, _interfaceId, status, _errors, body) =>
          done([status, body.loginResponse.status]),
        );
      }),
    entered,
  );

const state = (page: Page) =>
  page.evaluate(() => [
    fernlight.server.loginStatus,
    fernlight.plugin.retrieve('USERID'),
    fernlight.user.name,
  ]);

test('a login opens a session with its rights; a wrong PIN does not', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => fernlight.util.store('AUDITLOGREQUIRED', 'Y'));
  expect(await logIn(page, '000000')).toEqual(['success', 'false']);
  expect((await state(page))[0]).toBe(false);
  expect(await logIn(page)).toEqual(['success', 'true']);
  await expect.poll(() => state(page)).toEqual([true, '10234567', 'Asha Rao']);
  // The rights may come after the login's own reply, so they are polled for.
  await expect.poll(() => page.evaluate(() => fernlight.data.previliges?.screens)).toEqual(['*']);

  const trail = await page.evaluate(
    (otp) =>
      new Promise<string>((done) => {
        const read = () => done(fernlight.util.retrieve('AUDITLOG') ?? '');
        // The PIN is sent once more as `otp`, in a request that the audit trail records. The trail
        // is read in the callback, when the answer is there.
        fernlight.server.callServer('Customer360_Req', '', 'N', JSON.stringify({ otp }), 'N', '', true, read);
      }),
    pin,
  );
  // Finding the request first proves that the trail isn't empty; otherwise the missing PIN would
  // prove nothing.
  expect(trail).toContain('Customer360');
  expect(trail).not.toContain(pin);
});

test('only the latest login counts, also when an older one is answered after it', async ({ openApp }) => {
  const page = await openApp();
  let answerFirst = () => {};
  const isHeld = new Promise<void>((held) => {
    page.route('**/middleware', (route) => {
      // The older login is recognised by its PIN, 482193. Other requests fall through to the usual
      // handling.
      if (!route.request().postData()?.includes('482193')) return route.fallback();
      answerFirst = () => route.fallback();
      return held();
    });
  });
  await page.evaluate(() => fernlight.server.reLogin('10234567', '482193'));
  // The older login must have left the app before the newer one starts, or the order under test
  // would not be certain.
  await isHeld;
  expect(await logIn(page)).toEqual(['success', 'true']);
  answerFirst();
  // At zero the older answer has been dealt with as well. Checked sooner, the flag could be right
  // merely because that answer was still to come.
  await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
  expect((await state(page))[0]).toBe(true);
});

test('a customer who logs in reads nothing about requests that the app makes itself', async ({
  openApp,
  desk,
}) => {
  const page = await openApp();
  desk.bank.orderFault(test.info().testId, 'fernlightFetchPrivilegeService', 'unreachable');
  await logIn(page);
  // An absent popup means something only after the failed request for the rights has ended.
  await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
  await expect(page.locator('#popup_container')).toHaveCount(0);
});

test('a logout starts the app over, even if the session has expired, and leaves only what the next one needs', async ({
  desk,
  openApp,
}) => {
  const page = await openApp();
  await logIn(page);
  desk.bank.orderFault(test.info().testId, 'fernlightLogoutRequest', { code: 'VYL-SMS-EX-003' });
  await page.evaluate(() => {
    const { app, util } = fernlight;
    // Two values are stored as probes: `FeedBack` has to go with the customer, while
    // `MAVRO_REREGISTER_NOW` must outlast the logout.
    util.store('FeedBack', 'Asha');
    util.store('MAVRO_REREGISTER_NOW', 'Y');
    app.commonLogout();
  });
  await expect.poll(() => page.evaluate(() => fernlight.util.retrieve('FeedBack'))).toBeUndefined();
  await expect(page.locator('#vylloader:not(.dispnone)')).toHaveCount(0);
  await onScreen(page, 'SignUp');
  expect((await state(page)).slice(0, 2)).toEqual([false, '']);
  const kept = await page.evaluate(() => {
    const { plugin, util } = fernlight;
    return [plugin.retrieve('MAVRO_REREGISTER_NOW'), plugin.appId(), util.getLayout('SignUp')];
  });
  expect(kept).toEqual(['Y', 'in.mavro.mobile', 'Phone']);
  // A new login shows that the app is usable after starting over, not just emptied.
  expect(await logIn(page)).toEqual(['success', 'true']);
});

test('a logout without an answer says so, frees the screen and leaves the customer logged in', async ({
  openApp,
  desk,
}) => {
  const page = await openApp();
  await logIn(page);
  desk.bank.orderFault(test.info().testId, 'fernlightLogoutRequest', 'unreachable');
  await page.evaluate(() => fernlight.app.logoutDisplayCB(true));
  await expect(page.locator('#popup_content')).toContainText('could not be reached');
  await expect(page.locator('#vylloader:not(.dispnone)')).toHaveCount(0);
  // Unlike an expired session, an unreachable bank doesn't end the login here: the flag and the
  // user ID stay.
  expect((await state(page)).slice(0, 2)).toEqual([true, '10234567']);
});

test('a late answer to a request from before the login neither ends the session nor changes its keys', async ({
  openApp,
}) => {
  const page = await openApp();
  const ids = await page.evaluate(async () => {
    const { plugin, server } = fernlight;
    const ask = () =>
      new Promise<void>((done) => {
        server.callServer('Customer360_Req', '', 'N', '{}', 'N', '', false, () => done());
      });
    // The first one opens the way to the bank.
    await ask();
    const { nativeCallServer } = globalThis.Android;
    let record = '';
    // For one request the container only notes the record and carries nothing, so no real answer
    // can come. The function is put back before the login, which needs it.
    globalThis.Android.nativeCallServer = (_envelope, text) => {
      record = String(text);
      return '';
    };
    // `record` must be filled before the next line runs, so this request has to be handed over at
    // once. That is why another one went ahead of it.
    const answered = ask();
    globalThis.Android.nativeCallServer = nativeCallServer;
    await new Promise<void>((done) => server.reLogin('10234567', '135790', () => done()));
    const keys = () => [plugin.retrieve('SERVER.SESSIONID'), plugin.retrieve('SERVER.REQUESTKEY')];
    const before = keys();
    const response = {
      fernlightHeader: { status: 'failure', sessionId: 'former', requestKey: 'former' },
      fernlightErrors: [{ errorCode: 'VYL-SMS-EX-003' }],
    };
    // The noted record ties this reply to the earlier request. Its keys and its expired-session
    // code belong to the time before the login, so neither may take effect.
    plugin.nativeServerCallback({
      response,
      serverInfo: JSON.parse(record),
    });
    // The caller still hears of the late reply; if it didn't, this wait would not end.
    await answered;
    return [before, keys()];
  });
  expect(ids[1]).toEqual(ids[0]);
});

for (const end of ['idle time-out', 'logout'] as const) {
  test(`what comes after the ${end} opens nothing and leaves nothing behind`, async ({ openApp, desk }, {
    testId,
  }) => {
    const page = await openApp({ users: demoUser });
    await logInHome(page);
    let answer = () => {};
    const isHeld = new Promise<void>((held) => {
      page.route('**/middleware', (route) => {
        // One request is held until `answer` is called, which keeps it under way while the session
        // ends.
        if (route.request().postDataJSON()?.fernlightHeader?.interfaceId !== 'AppCommonBlockOut')
          return route.fallback();
        answer = () => route.fallback();
        return held();
      });
    });
    await page.evaluate(() => {
      // The name is planted in two places that the end of the session has to clear; `left` looks
      // for it there and in `user`.
      Object.assign(fernlight.data, { scrinterfaceData: { name: 'Asha' } });
      Cust_ReKYCDetails = { adharNo: '', RefNum: 'Asha' };
      fernlight.app.common.BlockoutCheck('CTL');
    });
    await isHeld;
    if (end === 'logout') await page.evaluate(() => fernlight.app.commonLogout());
    else await onPhone(page, (phone) => phone.fireIdleTimer());
    await onScreen(page, 'Login');
    // Exactly one request, the held one, may remain. Waiting for this keeps the logout's own
    // traffic out of the comparison that follows.
    await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(1);
    const sessionId = () => page.evaluate(() => fernlight.util.retrieve('SERVER.SESSIONID'));
    // The ID is read after the session has ended and before the held answer, so a difference later
    // would come from that answer.
    const before = await sessionId();
    answer();
    await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
    await expect.poll(() => page.evaluate(() => fernlight.data.scrid)).toBe('Login');
    expect(await sessionId()).toBe(before);
    const left = () => JSON.stringify([fernlight.user, fernlight.data.scrinterfaceData, Cust_ReKYCDetails]);
    expect(await page.evaluate(left)).not.toContain('Asha');
    // The bank expects the PINs of a customer without a session then.
    await expect.poll(() => desk.bank.phone(testId).isLoggedIn).toBe(false);
  });
}
