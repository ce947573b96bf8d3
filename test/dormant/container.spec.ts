/*
 * Runs the app in a page and calls its operations by name, the way containers do, before the
 * services behind them have loaded. Two tests walk tables of calls, each a dotted name with its
 * arguments and expected outcome: one compares values returned at once, the other adds a callback
 * and waits for what it receives. The last test loads the service scripts itself and collects
 * functions that appear on the shared objects just then. An empty collection means that a
 * container can call them from the start.
 */
import { readdir } from 'node:fs/promises';
import { expect, test } from '../desk.ts';
import { answerRequests } from './bank.ts';

/** By the part of `fernlight` and the operation, as containers name them. */
type Call = [name: string, args: unknown[], expected: unknown];

test('containers get at once what a service returns, though it loads only then', async ({ openApp }) => {
  const page = await openApp();
  // As a container's repository on Windows keeps them.
  await page.route('**/scripts/dormant/*', async (route) => {
    // The route is set once the app is open, so it touches scripts fetched from here on. Each
    // still comes from its real source, and just its line ends are changed.
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('\n', '\r\n') });
  });
  const calls: Call[] = [
    ['util.json2xml', [{ Card: { No: 12 } }], '<Card><No>12</No></Card>'],
    ['util.groupFunction', [[1, 2], 'sum'], 3],
    ['server.getSessionFlag', ['CardList_Req'], 'N'],
    ['server.populateUserPreferences', [{}], undefined],
    ['util.getIfaceType', ['CardList_Req'], ''],
    ['iso.lpad', ['12', 4, '0'], '0012'],
    ['app.common.geTwoFactorReqWrapper', ['FastTagReq', { No: 12 }], { FastTagReq: { No: 12 } }],
    ['offline.multiSelected', ['none'], false],
    ['server.renameNode', [{ old: { No: 12 } }, { No: 12 }, 'old', 'new'], { No: 12 }],
  ];
  // The function runs in the page and cannot see variables of the test, so the table goes in as an
  // argument.
  const results = await page.evaluate(
    (all) =>
      all.map(([name, args]) => {
        // biome-ignore lint/suspicious/noExplicitAny: a container knows the app only by names.
        const operation = name.split('.').reduce((part, member) => part[member], fernlight as any);
        // The operation is called detached from its part, so one that relied on `this` would break
        // here. Nothing is awaited either: a promise in place of a value would not match the
        // table.
        return operation(...args);
      }),
    calls,
  );
  expect(results).toEqual(calls.map(([, , expected]) => expected));
  // 90,000 ms are a minute and a half, and the difference counts whole minutes, hence 1. `diff` is
  // not a standard method of Date, so this also shows that the app has added it.
  expect(await page.evaluate(() => new Date(90_000).diff(new Date(0)).minutes)).toBe(1);
});

test('containers send requests and take answers by the order of their parts', async ({ openApp }) => {
  const page = await openApp();
  const sent: object[] = [];
  // One handler serves all three services, so `sent` holds the bodies in the order of their
  // arrival, whichever service they were for.
  const answer = (body: object) => {
    sent.push(body);
    return { isKept: 'Y' };
  };
  const services = ['Feedback', 'fernlightValidateOTP', 'fernlightScreenAuthRequest'];
  await answerRequests(page, Object.fromEntries(services.map((name) => [name, answer])));

  const envelope = (text: string) => ({
    fernlightHeader: { interfaceId: 'Feedback' },
    fernlightBody: { text },
  });
  // The fifth part, 'one', is the caller's own mark for the call: it comes back as the first value
  // of the callback.
  const parts = (text: string) => ['Feedback_Req', 'Feedback_Res', envelope(text), 'N', 'one', true];
  const good = ['one', 'Feedback', 'success', [], { isKept: 'Y' }];
  // This reply is handed straight to `postRequestSuccess`, as if the bank had already answered.
  const reply = { fernlightHeader: { status: 'success' }, fernlightBody: { isKept: 'Y' } };
  const calls: Call[] = [
    ['server.callServer', ['Feedback_Req', 'Feedback_Res', 'N', '{"text":"a"}', 'N', 'one', 'Y'], good],
    ['server.sendRequest', ['Feedback_Req', 'Feedback_Res', { text: 'b' }, 'N', 'one', true], good],
    ['server.postRequest', parts('c'), good],
    ['server.fnServerAvailable', parts('d'), good],
    ['plugin.nativePostRequest', parts('e'), good],
    ['server.postRequestSuccess', [reply, ...parts('')], good],
    ['server.postRequestFailure', parts(''), ['one', 'Feedback', 'servererror', [], null]],
    ['server.validateOTP', ['1234'], ['OTP', 'OTP', 'success', [], { isKept: 'Y' }]],
    [
      'server.screenAuthorization',
      ['Cards,Loans', 'ASHA'],
      ['SERVERCALL', 'fernlightScreenAuthRequest', 'success', [], { isKept: 'Y' }],
    ],
  ];
  const answers = await page.evaluate(async (all) => {
    const got: unknown[] = [];
    // Calls go one at a time. Started together, their requests could reach the bank in another
    // order than the table's, and the comparison of `sent` would be unreliable.
    for (const [name, args] of all) {
      const [part, operation] = name.split('.');
      // The callback goes after the listed arguments and gathers whatever it is given, so the
      // number and order of its values are checked too. If it is not called, the test waits here
      // until it times out.
      const answered = new Promise((resolve) => {
        // biome-ignore lint/suspicious/noExplicitAny: a container knows the app only by names.
        (fernlight as any)[part][operation](...args, (...values: unknown[]) => resolve(values));
      });
      got.push(await answered);
    }
    return got;
  }, calls);
  expect(answers).toEqual(calls.map(([, , expected]) => expected));
  // Nine calls leave seven bodies: `postRequestSuccess` and `postRequestFailure` deal with an
  // outcome that is already known and send nothing. 'Cards,Loans' is split into one entry for each
  // screen.
  expect(sent).toEqual([
    ...['a', 'b', 'c', 'd', 'e'].map((text) => ({ text })),
    { validateOtpRequest: { otp: '1234' } },
    { userId: 'ASHA', authRequest: { screens: [{ screenId: 'Cards' }, { screenId: 'Loans' }] } },
  ]);
});

test('every function of a service can be called before the service has loaded', async ({ openApp }) => {
  const page = await openApp();
  const files = await readdir('src/dormant');
  // The pattern keeps plain script names: `abc.ts` gives `abc`, while folders, names with a
  // further dot and those that start with `onDemand` give nothing.
  const services = files.flatMap((name) => /^(?!onDemand)(\w+)\.ts$/.exec(name)?.[1] ?? []);
  const late = await page.evaluate(async (scripts) => {
    const { loadOnce } = loader.modules[
      './src/runtime/loader/scripts.ts'
    ] as typeof import('../../src/runtime/loader/scripts.ts');
    // A part without a value is a service of its own, which loads when it is asked for.
    const parts = Object.entries(Object.getOwnPropertyDescriptors(fernlight)).map(([name, { value }]) => [
      name,
      value,
    ]);
    // A property with a getter has no value in its descriptor, so it drops out here without the
    // getter being run. Reading `fernlight[name]` instead would load the service too early.
    const owners = Object.entries({ ...Object.fromEntries(parts), guiutils, uibase, globalThis }).filter(
      ([, owner]) => typeof owner === 'object',
    );
    // The names must be noted before the first script loads, or late functions would count as
    // present.
    const before = owners.map(([, owner]) => Object.getOwnPropertyNames(owner));
    for (const script of scripts) await loadOnce(`../scripts/dormant/${script}.js`);
    return owners.flatMap(([part, owner], index) =>
      Object.getOwnPropertyNames(owner)
        .filter(
          (name) =>
            !before[index].includes(name) && typeof (owner as Record<string, unknown>)[name] === 'function',
        )
        .map((name) => `${part}.${name}`),
    );
  }, services);
  // On failure the list itself tells which functions came late, each with its part in front.
  expect(late).toEqual([]);
});
