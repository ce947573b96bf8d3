/*
 * Checks which features open for the customer, with fakes in place of the bank, the phone and the
 * display. Before each test the native bridge, the loader and the display functions are replaced
 * on shared global objects, so the app's own functions run without a page. What they show ends up
 * in seen, which is emptied before a case acts and compared afterwards.
 */
import { expect, test } from '@playwright/test';
import { findFunction } from '../../src/runtime/hooks.ts';
import { fernlight, loader } from '../../src/runtime/namespace.ts';
import '../../src/runtime/messages.ts';
import '../../src/screens/billers/entries.ts';
import '../../src/screens/insurance/entries.ts';
import '../../src/shell/analytics.ts';
import '../../src/shell/availability/modules.ts';
import { mayUseUpi } from '../../src/shell/device/deviceFacts.ts';
import '../../src/shell/session/state.ts';
import { answerDirectly } from '../requests.ts';

/** What the customer saw: messages by their text, screens by their id. */
let seen: string[] = [];
/** What the phone tells about itself. */
let facts = {};

test.beforeEach(() => {
  // The request names its callback by text, and the callback gets the facts before this function
  // returns. They are looked up at that moment, so a test can replace the variable between calls.
  const nativeServiceExt = (request: string) => findFunction(JSON.parse(request).successCallback)?.(facts);
  Object.assign(globalThis, { NSService: { nativeServiceExt } });
  loader.startLoader = loader.stopLoader = () => {};
  fernlight.plugin.appId = () => 'mavro';
  fernlight.util.launchScreen = (id) => seen.push(id);
  // Code that waits for the customer gets a yes at once, so the awaited calls can end.
  fernlight.util.displayMessage = (code: string, text?: unknown, read?: unknown) => {
    seen.push(typeof text === 'string' ? text : code);
    if (typeof read === 'function') read(true);
  };
});

test('a feature opens if the bank has it open at this moment', async () => {
  const { app } = fernlight;
  const electricity = () => app.common.BlockoutCheck('TNEB');
  const schemes = () => app.Governmentschemeblockout();
  const deposits = () => app.common.InitModuleBadge('DEPOSIT', 'DepositMenu');
  const refusal = (errorCode: string) => ({ statusCode: '1', errorCode, errorMessage: 'Back on Monday' });
  // The same refusal reads differently by feature: OTHER hides the bank's text for electricity but
  // shows it for the schemes.
  const cases: [open: () => Promise<void>, body: unknown, seen: string[]][] = [
    [electricity, { statusCode: '0' }, ['TNEBMenu']],
    [electricity, refusal('VYL-ACTIONS-INFO'), ['Back on Monday']],
    [electricity, refusal('OTHER'), ['QZR-LOGIN-TECH']],
    [electricity, undefined, ['QZR-LOGIN-TECH']],
    [schemes, { status: 'success', statusCode: '0' }, ['GovernmentScheme']],
    [schemes, { status: 'success', statusCode: '1' }, ['QZR-LOGIN-TECH']],
    [schemes, refusal('OTHER'), ['Back on Monday']],
    // Marks for what is new are no reason to keep anybody waiting.
    [deposits, { ModuleNewBadgeInitRes: { statusCode: '1' } }, ['DepositMenu']],
  ];
  for (const [open, body, expected] of cases) {
    answerDirectly(() => ({ body }));
    seen = [];
    await open();
    expect(seen, JSON.stringify(body)).toEqual(expected);
  }
});

test('UPI is closed to iPhones whose system is too old', async () => {
  fernlight.data.devicetype = 'IOS';
  const tooOld = expect.stringContaining('below 13.4');
  const cases: [deviceName: string, IOSVersion: string, seen: unknown[]][] = [
    ['iPhone10,3', '', ['UPI']],
    ['iPhone 8,4', '', ['UPI']],
    ['iPhone 15 Pro', '', ['UPI']],
    ['iPhone8,1', '13.4.1', ['UPI']],
    ['iPhone8,1', '13.3.1', [tooOld]],
    ['iPhone8,1', '', []],
    ['iPhone7,2', '', [tooOld]],
    ['', '', ['UPI']],
  ];
  for (const [deviceName, IOSVersion, expected] of cases) {
    facts = { deviceName, IOSVersion };
    seen = [];
    // The test adds this mark itself when the answer is yes. An empty list thus means a refusal
    // without a message, as for iPhone8,1 when its version isn't known.
    if (await mayUseUpi()) seen.push('UPI');
    expect(seen, `${deviceName} ${IOSVersion}`).toEqual(expected);
  }
  // The data object outlives this test, so code that runs later must not find IOS in it.
  fernlight.data.devicetype = 'ANDROID';
});
