/*
 * Hands the checks under tools small pages and scripts in which right and wrong uses stand side by
 * side, and compares the faults they report. The page Donate is rendered once and serves several
 * tests, which copy it with additions instead of changing it. The scripts are texts under the path
 * of that page's script, and some checks get them through openProject too. The last two tests turn
 * to the build: which settings it refuses, and what it puts into a script.
 */
import { readFileSync } from 'node:fs';
import { build } from 'esbuild';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { View } from '../../src/kit/views/View.tsx';
import { render } from '../../tools/build/render.ts';
import { scriptSettings, settingsFrom } from '../../tools/build/scripts.ts';
import { root } from '../../tools/build/sources.ts';
import { unfitSettings } from '../../tools/check/deskSettings.ts';
import { wrongValues } from '../../tools/check/handedOn.ts';
import { unknownIds } from '../../tools/check/ids.ts';
import { misreadValues } from '../../tools/check/misread.ts';
import { missingOperations, wrongCalls, wrongExports } from '../../tools/check/operations.ts';
import { openProject } from '../../tools/check/project.ts';
import { expect, test } from '../desk.ts';

const { facts, markup } = render(
  'Donate',
  <Screen title="Donate">
    <View name="form">
      <input id="amount" />
      <label>
        <input type="radio" name="cause" />
      </label>
    </View>
    <View name="thanks">Thank you</View>
  </Screen>,
);
const path = 'src/screens/donations/Donate.ts';
const page = { ...facts, markup, source: { id: 'Donate', page: '', script: `${root}/${path}` } };

test('the check reports the elements and views that a script names in vain', () => {
  // Mixes names that the page has with misspelt ones and with some that come about only at run
  // time: "made" through Object.assign, "badge" through a constant, "mark" through inserted
  // markup. "#foreign" is looked up in another document, so the page needn't have it.
  const text = `
    import { fillField } from '../../kit/field/values.ts';
    import { orderFlow } from '../../kit/order/order.ts';
    import { readFields } from '../../kit/rules/rules.ts';
    import { defineViews } from '../../kit/views/views.ts';

    const lists: ElementId[] = ['amount', 'amuont'];
    const texts: Record<ElementId, string> = { amount: 'any text', amuont2: 'any text' };
    document.querySelector('#amount[value="1"], #amuont4 > [name=cuase]');
    const find = (id?: ElementId) => document.getElementById(id ?? 'ammount');
    fillField('amount', 'any text');
    fillField('couse');
    document.body.append(Object.assign(document.createElement('p'), { id: 'made' }));
    const badge = 'badge';
    document.body.id = badge;
    document.body.insertAdjacentHTML('beforeend', '<i id="mark"></i>');
    void [find('made'), find(badge), find('mark')];
    new DOMParser().parseFromString('<p id="foreign">', 'text/html').querySelector('#foreign');
    readFields({ text: [isGift ? 'amount' : 'noet', [Boolean, 'any text']] });
    orderFlow({ steps: ['form', () => true, { view: 'detials', only: () => true }, 'confrim'], rows: () => [] });
    defineViews({ form: {}, reslut: { header: false } });`;
  const wrong = [
    'amuont',
    'amuont2',
    'amuont4',
    'cuase',
    'ammount',
    'couse',
    'noet',
    'view detials',
    'view confrim',
    'view reslut',
  ];
  const sources = [{ path, text }];
  // Expects exactly these faults, in the order of the text, so a right name that is reported fails
  // as well. The closing quotation mark counts: "amuont2" can't pass for "amuont".
  expect(unknownIds([page], '', sources, openProject(sources))).toEqual(
    wrong.map((id) => expect.stringContaining(`"${id}"`)),
  );
});

test('a page hands its operations what they take', () => {
  // The second value of showGift, "anything", must not be reported, since the operation takes one
  // parameter. closeSheet isn't in the text below; for it the check gets the real sheet.ts.
  const handedOn = [
    { operation: 'openAccount', values: ['Accounts'] },
    { operation: 'openAccount', values: ['Acounts'] },
    { operation: 'showGift', values: ['amuont', 'anything'] },
    { operation: 'closeSheet', values: ['amuont'] },
  ];
  const text = `
    export const openAccount = (screen: ScreenId) => screen;
    export const showGift = (id: ElementId) => id;`;
  // Read relative to the working directory, so the tests must run from the root of the project.
  const shared = 'src/kit/sheet/sheet.ts';
  const scripts = [{ path: shared, text: readFileSync(shared, 'utf8') }];
  expect(wrongValues([{ ...page, handedOn }], scripts, openProject([{ path, text }]))).toEqual([
    expect.stringContaining('"Acounts" to "openAccount"'),
    expect.stringContaining('"amuont" to "showGift"'),
    expect.stringContaining('"amuont" to "closeSheet"'),
  ]);
});

test('a promise, a text or an answer is not taken for what it is not', () => {
  // A promise without await is truthy, so "!ask(…)" is never true. Texts compare character by
  // character, so '9' > '1000' is true; comparing with 'A' or sorting with -1 and 1 suits texts
  // and passes. The backslashes keep the inner template from being filled in here.
  const text = `
    import { sendOrder } from '../../kit/authorise/sendOnce.ts';
    import { ask } from '../../shell/question.ts';
    declare const gift: Parameters<typeof sendOrder>;
    declare const [amount, limit]: string[];
    declare const [chosenDay, otherDay]: Date[];
    export async function donate(): Promise<void> {
      if (!ask('without await')) return;
      if (!(await ask('right'))) return;
      await ask('for nothing');
      await sendOrder(...gift);
      void [amount <= limit, amount > '1000', new Date(amount)];
      void [amount === limit, Number(amount) > 0, amount < 'A', chosenDay < otherDay, amount < limit ? -1 : 1];
      void [new Date(otherDay), new Date(otherDay.toDateString()), new Date(\`\${amount}T00:00\`)];
    }`;
  const sources = [{ path, text }];
  const wrong = [
    "!ask('without await')",
    "await ask('for nothing')",
    'await sendOrder(...gift)',
    'amount <= limit',
    "amount > '1000'",
    'new Date(amount)',
  ];
  expect(misreadValues(sources, openProject(sources))).toEqual(
    wrong.map((fault) => expect.stringContaining(`"${fault}"`)),
  );
});

test('code and pages run only what is there by then', () => {
  const own = ['load_Donate', 'Donate_Shown', 'donateAgain', 'backPressed', 'load_more'];
  const shared = new Set(['openTrains']);
  // openTrains is known but late: a script that isEarly picks out, here one under /login/, can't
  // count on its being there.
  const operations = {
    shared,
    late: shared,
    exports: new Map([['Donate', own]]),
    known: new Set([...shared, ...own]),
    isEarly: (file: string) => file.includes('/login/'),
  };
  // Each row holds a script, a part of the expected fault, or nothing if the script is right, and
  // the file it stands in. 'fast' under "run" passes in a script that doesn't import the menu. The
  // last two rows differ in the way of calling: callArea may ask for openTrains early, a direct
  // call may not.
  for (const [text, fault, from = path] of [
    ['fernlight.app.donateAgain();'],
    ['app.remove(); // See\n  // fernlight.app.donateAgian()'],
    ['fernlight.app.donateAgian();', 'Did you mean "donateAgain"?'],
    ["import '../../kit/menu/menu.ts'; const item = { run: 'donateAgian' };", '"donateAgian"'],
    ["const pace = { run: 'fast' };"],
    ["const page = { reports: 'fernlight.app.donateAgian' };", '"donateAgian"'],
    ['fernlight.app.openTrains();', 'may not be loaded yet', 'src/screens/login/Login.ts'],
    ["callArea('openTrains');", undefined, 'src/screens/login/Login.ts'],
  ]) {
    const faults = wrongCalls({ path: from, text: text! }, operations);
    expect(faults, text).toEqual(fault ? [expect.stringContaining(fault)] : []);
  }

  const running = { ...page, operations: new Set(['load_more', 'donate']) };
  expect(missingOperations(running, operations)).toEqual([expect.stringContaining('"donate"')]);
  expect(wrongExports(running, operations)).toEqual([]);
  // Unlike the names in own, two of these misspell Donate_Shown, openTrains is already the name of
  // a shared operation, and backPressed is absent, which brings the fault about the back key.
  const exports = new Map([['Donate', ['Donate_shown', 'DonateShown', 'openTrains']]]);
  expect(wrongExports(running, { ...operations, exports })).toEqual(
    ['"Donate_shown"', '"DonateShown"', '"openTrains"', 'back key'].map((fault) =>
      expect.stringContaining(fault),
    ),
  );
});

test("a container's build refuses what only a desk can have", () => {
  const text = `
    server: process.env.MAVRO_SERVER || '/middleware',
    /** The terms of cheques. */
    termsPage:
      process.env.MAVRO_TERMS_PAGE || 'https://www.mavro.example/terms',
    pagesEnd: process.env.MAVRO_PAGES_END || 'https://www.mavro.example/end',
    userStoreKey: process.env.MAVRO_USER_STORE_KEY || 'Vd8sQ2mLx5Rt9WkC',
    databaseAccess: process.env.MAVRO_DATABASE_ID || 'QMR41T',
    largest: Number(process.env.MAVRO_LARGEST || 100_000),`;
  const faultsWith = (environment: Record<string, string>) => unfitSettings([{ path, text }], environment);
  const own = {
    MAVRO_SERVER: 'https://bank.test/',
    MAVRO_TERMS_PAGE: 'https://bank.test/terms',
    MAVRO_PAGES_END: 'http://bank.test/end',
    MAVRO_USER_STORE_KEY: 'Vd8sQ2mLx5Rt9WkC',
  };
  expect(faultsWith({ ...own, MAVRO_SERVER: '', MAVRO_USER_STORE_KEY: '' })).toEqual([]);
  expect(faultsWith(own)).toEqual([]);
  // A setting that holds only a space counts as missing. The message takes its words from the
  // comment above the setting. MAVRO_DATABASE_ID and MAVRO_LARGEST aren't demanded.
  expect(faultsWith({ MAVRO_SERVER: own.MAVRO_SERVER, MAVRO_PAGES_END: ' ' })).toEqual([
    'Set MAVRO_TERMS_PAGE: The terms of cheques. An https:// address.',
    expect.stringContaining('Set MAVRO_PAGES_END'),
    expect.stringContaining('Set MAVRO_USER_STORE_KEY'),
  ]);
  for (const [name, value] of [
    ['MAVRO_SERVER', 'http://bank.test'],
    ['MAVRO_PAGES_END', 'https://bank.test'],
    ['MAVRO_USER_STORE_KEY', 'short'],
    ['MAVRO_LARGEST', '1,00,000'],
  ]) {
    expect(faultsWith({ ...own, [name]: value })).toEqual([expect.stringContaining(`Correct ${name}`)]);
  }
});

test('a script gets no variable of the build that it does not read', async () => {
  const { outputFiles } = await build({
    ...scriptSettings,
    define: settingsFrom({ MAVRO_DATABASE_ID: 'own database', MAVRO_SIGNING_PASSWORD: 'secret' }),
    entryPoints: ['src/appconfig/keys.ts'],
    format: 'esm',
    sourcemap: false,
    write: false,
  });
  // Shows that the settings did reach the script; without this line, the absence of the other
  // value would prove nothing.
  expect(outputFiles[0].text).toContain('own database');
  expect(outputFiles[0].text).not.toContain('secret');
});
