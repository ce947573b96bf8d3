/*
 * Follows requests from `callServer` through the probe, the nonce and the container to the
 * caller's answer, in the good case and with faults ordered from the test bank. `startRun` wraps
 * the functions on that path so that `notes.steps` shows their order, and `send` gathers in
 * `notes.answers` what callers were told. The notes live in the page's global scope, so a reload
 * would lose them. Where steps are compared, `startRun` has to run after the app has opened and
 * before the first `send`.
 */
import type { Page } from '@playwright/test';
import type { Fault } from '../../standin/bank/bank.ts';
import { expect, isForgotten, test } from '../desk.ts';
import { onScreen } from '../hands.ts';

/** What callers were told, and what went out on the way. */
interface Notes {
  steps: string[];
  answers: [callId: string, status: string, errors: string[], body: unknown][];
}

declare global {
  var notes: Notes;
}

/** The app as at the start of a run: no request is under way and the container holds no nonce. */
async function startRun(page: Page): Promise<void> {
  // Requests from the app's start must be over first, or their steps would mix with those of the
  // test.
  await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
  await page.evaluate(() => {
    const { plugin, server } = fernlight;
    globalThis.notes = { steps: [], answers: [] };
    server.appSecToken = '';
    // The originals are kept and called once the step is noted, so the app goes on working while
    // it is watched. They run without `plugin` as their `this`.
    const { refreshServerNonce, carryRequest } = plugin;
    const { fetch } = window;
    window.fetch = (address, options) => {
      if (options?.method === 'HEAD') notes.steps.push('probe');
      return fetch(address, options);
    };
    plugin.refreshServerNonce = (request) => {
      notes.steps.push('nonce');
      refreshServerNonce(request);
    };
    plugin.carryRequest = (request) => {
      const { interfaceId, requestID, screenId } = request.header;
      // An empty part still leaves its separator: without a request ID, the SignUp screen gives
      // `Customer360  SignUp` with two spaces.
      notes.steps.push([interfaceId, requestID, screenId].join(' ').trim());
      carryRequest(request);
    };
  });
}

/** Sends requests as screens do, all at once, and waits for their answers. */
function send(page: Page, callIds: string[], service = 'Customer360_Req'): Promise<Notes['answers']> {
  return page.evaluate(
    async ([ids, name]) => {
      globalThis.notes ??= { steps: [], answers: [] };
      // Steps add up over several calls, but answers start afresh, so a test sees just what this
      // call brought.
      notes.answers = [];
      const sent = ids.map(
        (id) =>
          new Promise<void>((done) => {
            fernlight.server.callServer(
              name,
              '',
              'N',
              '{}',
              'N',
              id,
              true,
              (callId, _id, status, errors, body) => {
                // Null and {} stay apart, because tests tell a failed request from an empty reply
                // by them. A body with members is shortened to `filled`.
                const content = Object.keys(body ?? {}).length > 0 ? 'filled' : body;
                // A second callback can't settle the promise again but still adds a row, which is
                // how a repeated answer shows up.
                notes.answers.push([callId, status, errors.map((error) => error.errorCode), content]);
                done();
              },
            );
          }),
      );
      await Promise.all(sent);
      return notes.answers;
    },
    [callIds, service] as const,
  );
}

/**
 * This is a function because `test.info()` works only while a test runs.
 */
const phoneId = () => test.info().testId;
const busy = (page: Page) => page.locator('#vylloader:not(.dispnone)');

test('the first requests of a run look for the bank together, and each goes out once; the next goes straight', async ({
  openApp,
}) => {
  const page = await openApp();
  await startRun(page);
  const answers = await send(page, ['goto:Cards', 'goto:Loans', 'goto:Deposits']);
  expect(answers.map(([callId, status]) => [callId, status]).sort()).toEqual([
    ['goto:Cards', 'success'],
    ['goto:Deposits', 'success'],
    ['goto:Loans', 'success'],
  ]);
  await send(page, ['again']);
  // Three requests share one probe and one nonce, and the fourth adds neither. An ID of the form
  // `goto:Cards` goes out as an empty request ID with the current screen, while `again` is sent as
  // the request ID itself, with `serverScr` as the screen.
  await expect
    .poll(() => page.evaluate(() => notes.steps))
    .toEqual(['probe', 'nonce', ...Array(3).fill('Customer360  SignUp'), 'Customer360 again serverScr']);
});

const commonFields =
  'appId sessionId deviceId requestKey userId screenId status source interfaceId os appVersion countryShortName';

for (const [device, os, own] of [
  ['ANDROID', 'ANDROID', { osVersion: '14' }],
  ['IOS', 'iOS', { osVersion: '17.2', osModel: 'iPhone15,2' }],
] as const) {
  test(`the container of ${device} gets a request in the order that the bank reads`, async ({ openApp }) => {
    const page = await openApp({ device });
    const [envelope, record] = await page.evaluate(() => {
      // The texts are read as soon as `callServer` returns, so the request must reach the
      // container within that call. With a token in place it needs no nonce first.
      fernlight.server.appSecToken = 'Y';
      let texts: unknown[] = [];
      globalThis.Android.nativeCallServer = (...given) => {
        texts = given;
        return '';
      };
      fernlight.server.callServer(
        'Customer360_Req',
        'Customer360_Res',
        'N',
        '{"a":1}',
        'N',
        'mine',
        'Y',
        null,
      );
      return texts.map((text) => JSON.parse(String(text)));
    });
    expect(Object.keys(envelope)).toEqual(['fernlightHeader', 'fernlightBody']);
    // Joining the keys makes their order count: the common fields, then those of the device, then
    // `requestID` and `async`.
    expect(Object.keys(envelope.fernlightHeader).join(' ')).toBe(
      `${commonFields} ${Object.keys(own).join(' ')} requestID async`,
    );
    expect(envelope.fernlightHeader).toMatchObject({ os, ...own, interfaceId: 'Customer360', async: 'true' });
    const { pcallback, ...rest } = record;
    expect(pcallback).toMatch(/^id\d+$/);
    // The callback's name is generated, so it was checked by pattern and taken out. The rest is
    // compared as text because `toEqual` would ignore the order of keys.
    expect(JSON.stringify(rest)).toBe(
      JSON.stringify({
        preqinterfaceid: 'Customer360_Req',
        prespinterfaceid: 'Customer360_Res',
        preqstr: envelope,
        ppaintresp: 'N',
        pcallid: 'mine',
        pasync: true,
      }),
    );
  });
}

test('a silent bank and a nonce that never comes each cost one request, and the next tries again', async ({
  openApp,
  page,
}) => {
  // The clock must be replaced before the app opens, so that the app's timers run on it and 15
  // seconds pass at once.
  await page.clock.install();
  await openApp();
  await startRun(page);
  const steps = () => page.evaluate(() => notes.steps);
  const giveUp = async (asked: string[]) => {
    const answers = send(page, ['first']);
    // The clock may move only after the awaited step has happened; otherwise the time-out might
    // not have been set yet. The same steps afterwards prove that nothing was tried again.
    await expect.poll(steps).toEqual(asked);
    await page.clock.runFor(15_000);
    expect(await answers).toEqual([['first', 'servererror', [], null]]);
    expect(await steps()).toEqual(asked);
  };
  await page.route('**/middleware', () => {});
  await giveUp(['probe']);
  await page.unroute('**/middleware');
  await page.evaluate(() => {
    const { plugin } = fernlight;
    const { refreshServerNonce } = plugin;
    plugin.refreshServerNonce = () => {
      notes.steps.push('lost');
      Object.assign(plugin, { refreshServerNonce });
    };
  });
  // The list still holds the first attempt's probe. The second attempt adds its own probe, which
  // is answered now, and then the lost nonce.
  await giveUp(['probe', 'probe', 'lost']);
  expect((await send(page, ['second']))[0].slice(0, 2)).toEqual(['second', 'success']);
});

test('an unreachable bank leaves the customer free, and the next request tries again', async ({
  openApp,
}) => {
  const page = await openApp();
  await startRun(page);
  await page.route('**/middleware', (route) => route.abort());
  expect(await send(page, ['first'])).toEqual([['first', 'servererror', [], null]]);
  await expect(busy(page)).toHaveCount(0);
  // The failed probe ends the request: no nonce is asked for and nothing goes to the container.
  await expect.poll(() => page.evaluate(() => notes.steps)).toEqual(['probe']);
  await page.unroute('**/middleware');
  expect((await send(page, ['second']))[0].slice(0, 2)).toEqual(['second', 'success']);
});

/**
 * Given fields come last and so override the status: `header({ status: 'failure' })` yields a
 * failure.
 */
const header = (fields: object) => ({ fernlightHeader: { status: 'success', ...fields } });

/** What the bank sends, and the status and body in which the caller's request ends. */
const replies: [fault: Fault, status: string, body: unknown][] = [
  ['silence', 'servererror', null],
  ['unreachable', 'servererror', null],
  ...[
    '',
    '<html>',
    '{"fernlightHeader":{"sta',
    'null',
    '"success"',
    '[]',
    '{}',
    '{"fernlightHeader":[]}',
  ].map((text): [Fault, string, null] => [{ text }, 'servererror', null]),
  [{ text: JSON.stringify({ ...header({}), fernlightBody: 'success' }) }, 'servererror', null],
  [{ text: JSON.stringify(header({})) }, 'success', {}],
  [{ text: JSON.stringify(header({ status: 'failure' })) }, 'failure', {}],
  [{ text: JSON.stringify({ ...header({ status: 'failure' }), fernlightErrors: 'no' }) }, 'failure', {}],
  [
    { text: JSON.stringify(header({ requestID: 'common.qzrLogout', interfaceId: 'Login', status: 'odd' })) },
    'odd',
    {},
  ],
  [
    { text: '{"fernlightHeader":{"status":"success"},"fernlightBody":{"__proto__":{"x":1}}}' },
    'success',
    'filled',
  ],
];

// A reply without a usable header object, or with a string as its body, ends as `servererror` with
// null. A header alone passes on its own status, even `odd`, with an empty body. The request ID
// and interface in a reply must not redirect it: the row that names `common.qzrLogout` still
// answers `Cards`.
test('whatever the bank sends, the caller hears once under its own call ID and the screen is free', async ({
  openApp,
  desk,
}) => {
  const page = await openApp();
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  for (const [fault, status, body] of replies) {
    const name = JSON.stringify(fault).slice(0, 200);
    desk.bank.orderFault(phoneId(), 'Customer360', fault);
    const [answer, ...more] = await send(page, ['Cards']);
    expect(answer, name).toEqual(['Cards', status, [], body]);
    expect(more, name).toEqual([]);
    await expect(busy(page), name).toHaveCount(0);
  }
  expect(errors).toEqual([]);
  // `JSON.parse` makes `__proto__` an ordinary member. Merging it carelessly would put `x` on the
  // prototype that all plain objects share, and `'x' in {}` would be true.
  await expect
    .poll(() => page.evaluate(() => [fernlight.server.serverCallCounter, 'x' in {}]))
    .toEqual([0, false]);
});

test('a caller that fails over a reply leaves the screen free', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    globalThis.ploader = false;
    // The caller takes the fifth argument, starts the loader and then throws, because `missing` is
    // undefined. The loader must go although the caller never stops it.
    fernlight.server.callServer('Customer360_Req', '', 'N', '{}', 'N', '', true, (...[, , , , body]) => {
      loader.startLoader();
      body.missing.member();
    });
  });
  await expect(busy(page)).toHaveCount(0);
});

test('an expired session and a refused request are explained, and free a screen that waits for more', async ({
  openApp,
  desk,
}) => {
  const page = await openApp();
  const ask = () =>
    page.evaluate(() => {
      globalThis.ploader = false;
      // The callback leaves a mark on the page. Both faults are explained in the popup instead, so
      // the mark must still be absent at the end.
      const fail = () => Object.assign(globalThis, { wasAnswered: true });
      fernlight.server.callServer('Customer360_Req', '', 'N', '{}', 'N', '', true, fail);
    });
  for (const [fault, message] of [
    [{ text: '{"errorCode":"VYL-CNT-230"}' }, 'could not be sent securely'],
    [{ code: 'VYL-SMS-EX-003' }, 'session has expired'],
  ] as const) {
    desk.bank.orderFault(phoneId(), 'Customer360', fault);
    await ask();
    await expect(page.locator('#popup_content')).toContainText(message);
    await expect(busy(page)).toHaveCount(0);
    await expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);
    await page.locator('#popup_ok').click();
  }
  await onScreen(page, 'SignUp');
  await expect.poll(() => page.evaluate(() => 'wasAnswered' in globalThis)).toBe(false);
});

test('a request that the phone refuses is forgotten while the customer reads why', async ({
  openApp,
  desk,
}) => {
  const page = await openApp();
  desk.bank.orderFault(phoneId(), 'Customer360', { text: '{"errorCode":"VYL-CNT-230"}' });
  await page.evaluate(() => {
    const { sendRequest } = loader.modules[
      './src/runtime/server/send.ts'
    ] as typeof import('../../src/runtime/server/send.ts');
    // The join gives 8767472, so the whole number doesn't stand in the script sent to the page. If
    // it is found there later, the request's body has been kept.
    sendRequest({ name: 'Customer360_Req', body: { pin: [8, 6, 4, 2].join('7') }, unsent: () => {} });
  });
  await expect(page.locator('#popup_content')).toContainText('could not be sent securely');
  await isForgotten(page, '8767472');
});
