import { readFileSync } from 'node:fs';
import { build } from 'esbuild';
import { fieldsOf, Text } from '../../src/kit/form/Text.tsx';
import { List } from '../../src/kit/list/List.tsx';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { View } from '../../src/kit/views/View.tsx';
import { wrongHooks } from '../../tools/build/checks.ts';
import { unfitSettings } from '../../tools/build/deskSettings.ts';
import { wrongValues } from '../../tools/build/handedOn.ts';
import { unknownIds } from '../../tools/build/ids.ts';
import { misreadValues } from '../../tools/build/misread.ts';
import { openedWithNothing, unknownNames, wrongCalls } from '../../tools/build/names.ts';
import { openProject } from '../../tools/build/project.ts';
import { render } from '../../tools/build/render.ts';
import { scriptSettings, settingsFrom } from '../../tools/build/scripts.ts';
import { missingFields } from '../../tools/build/shownFields.ts';
import { root } from '../../tools/build/sources.ts';
import { unwrittenNames } from '../../tools/build/styleNames.ts';
import { expect, test } from '../desk.ts';

const { facts, markup } = render(
  'Donate',
  <Screen title="Donate">
    <View name="form">
      <input id="amount" />
      <label>
        <input type="radio" name="cause" />
      </label>
      <List id="gifts" node="gifts">
        <Text field={fieldsOf<{ giver: string }>().giver} />
      </List>
    </View>
  </Screen>,
);
const path = 'src/screens/donations/Donate.ts';
const page = { ...facts, markup, source: { id: 'Donate', page: '', script: `${root}/${path}` } };

function faultsOf(text: string, from = path): string[] {
  const sources = [{ path: from, text }];
  const trains = new Set(['openTrains']);
  const operations = { all: trains, late: trains, ofAreas: trains };
  const isEarly = (file: string) => file.includes('/login/');
  return [
    ...unknownNames([page], sources),
    ...wrongCalls(sources, operations, new Set(['donateAgain']), isEarly),
  ];
}

test('the build reports the elements and views that a script names in vain', () => {
  const text = `
    import { fillField } from '../../kit/field/values.ts';
    import { orderFlow } from '../../kit/order/order.ts';
    import { readFields } from '../../kit/rules/rules.ts';
    import { defineViews } from '../../kit/views/views.ts';

    const lists: ElementId[] = ['gifts', 'gitfs'];
    const hint = 'amuont';
    const texts: Record<ElementId, string> = { amount: 'any text', amuont2: 'any text' };
    fillField(hint);
    const drop = (text: string, id: string) => fillField(id, text);
    const fields = { sum: 'amount' };
    fillField(fields.sum);
    for (const one of ['amount']) fillField(one);
    document.querySelector('#amount[value="1"], #amuont3 > [name=cuase]');
    const find = (id?: ElementId) => document.getElementById(id ?? 'ammount');
    fillField('amount', 'any text');
    fillField('couse');
    document.body.id = 'made';
    find('made');
    readFields({ text: [isGift ? 'amount' : 'noet', [Boolean, 'any text']] });
    for (const of of ['unt', 'nut']) find(\`amo\${of}\`) ?? find(\`ammo\${of}\`);
    orderFlow({ steps: ['form', () => true, { view: 'detials', only: () => true }, 'confrim'], rows: () => [] });
    defineViews({ form: {}, reslut: { header: false } });`;
  const wrong = [
    'gitfs',
    'amuont2',
    'amuont',
    'id: string',
    'fields.sum: string',
    'one: string',
    'amuont3',
    'cuase',
    'ammount',
    'couse',
    'noet',
    `ammo\${of}`,
    'view detials',
    'view confrim',
    'view reslut',
  ];
  const sources = [{ path, text }];
  expect(unknownIds([page], '', sources, openProject(sources))).toEqual(
    wrong.map((id) => expect.stringContaining(`"${id}"`)),
  );
});

test('a list gets records with the fields that it shows', () => {
  const text = `
    import { fillList } from '../../kit/list/list.ts';
    declare const gifts: { giver?: string; day: string }[];
    fillList('gifts', gifts);
    fillList('gifts', gifts.map(({ day, giver: gvier }) => ({ day, gvier })));`;
  const sources = [{ path, text }];
  expect(missingFields([page], sources, openProject(sources))).toEqual([
    expect.stringMatching(/"gifts" shows "giver".* Did you mean "gvier"/),
  ]);
});

test('a page and its menu hand operations what they take', () => {
  const handedOn = [
    { operation: 'openAccount', values: ['Accounts'] },
    { operation: 'openAccount', values: ['Acounts'] },
    { operation: 'showGift', values: ['amuont', 'anything'] },
    { operation: 'closeSheet', values: ['amuont'] },
  ];
  const text = `
    export const openAccount = (screen: ScreenId) => screen;
    export const turn = (kind?: 'gift' | 'loan') => kind;
    export const showGift = (id: ElementId) => id;`;
  const scripts = ['src/kit/sheet/sheet.ts'].map((file) => ({
    path: file,
    text: readFileSync(file, 'utf8'),
  }));
  const operations = new Set(['turn']);
  // The page that a menu belongs to, and rows without a value.
  const screen = 'CardMenu';
  const items = ['openAccount', 'turn'].map((run) => ({
    run,
    label: run,
    action: run,
    icon: 'add' as const,
  }));
  const faults = wrongValues(
    [{ ...page, screen, handedOn, operations }],
    [[screen, { title: 'Gifts', items }]],
    scripts,
    openProject([{ path, text }]),
  );
  const wrong = [
    '"Acounts" to "openAccount"',
    '"amuont" to "showGift"',
    '"amuont" to "closeSheet"',
    '"turn" expects',
    'its menu runs "openAccount"',
  ];
  expect(faults).toEqual(wrong.map((fault) => expect.stringContaining(fault)));
});

test('a promise, a text or an answer is not taken for what it is not', () => {
  const text = `
    import { ask } from '../../shell/question.ts';
    declare const [amount, limit]: string[];
    declare const [chosenDay, otherDay]: Date[];
    export async function donate(): Promise<void> {
      if (!ask('without await') || ask('again') === undefined) return;
      if (!(await ask('right'))) return;
      await ask('for nothing');
      void [amount <= limit, amount > '1000', new Date(amount)];
      void [amount === limit, Number(amount) > 0, chosenDay < otherDay, new Date(otherDay)];
    }`;
  const sources = [{ path, text }];
  const wrong = [
    "!ask('without await')",
    "ask('again') === undefined",
    "await ask('for nothing')",
    'amount <= limit',
    "amount > '1000'",
    'new Date(amount)',
  ];
  expect(misreadValues(sources, openProject(sources))).toEqual(
    wrong.map((fault) => expect.stringContaining(`"${fault}"`)),
  );
});

test('a screen that needs data is not opened without any', () => {
  const text = `
    export const receipt = screenOnlyWith<{ amount: string }>('Receipt');
    openScreen('Receipt');
    openScreen('Donate');
    const menu = [{ label: 'Receipt', icon: 'download', screen: 'Receipt' }];
    const order = { kind: 'change', seenIn: ['your gifts', 'Receipt'] };
    const back = { screen: 'Receipt' };`;
  expect(openedWithNothing([{ path, text }])).toHaveLength(3);
});

test('the build reports the unknown names in a script', () => {
  for (const [script, wrong] of [
    ['fernlight.app.donateAgain();', undefined],
    ['fernlight.app.donateAgian();', 'donateAgian'],
    ["const item = { label: 'Donate', run: 'donateAgian' };", 'donateAgian'],
    ["const page = { reports: 'fernlight.app.donateAgian' };", 'donateAgian'],
    ["const item = { run: 'common.BlockoutCheck', with: ['TNBE'] };", 'TNBE'],
  ] as const) {
    expect(faultsOf(script), script).toEqual(wrong ? [expect.stringContaining(`"${wrong}"`)] : []);
  }
});

test('the build guesses what was meant, and knows what code may call, and when', () => {
  expect(faultsOf('fernlight.app.donateAgian();')).toEqual([
    expect.stringContaining('Did you mean "donateAgain"?'),
  ]);
  expect(faultsOf('fernlight.app.somebody();')).toEqual([expect.not.stringContaining('Did you mean')]);

  const text = "callArea('openTrains'); fernlight.app.donateAgain?.();";
  const callsFrom = (from: string) => faultsOf(text, from).length;
  expect(['src/shell/navigation/page.ts', 'src/kit/menu/menu.ts', path].map(callsFrom)).toEqual([2, 1, 0]);

  const row = "const row = { run: 'donateAgain' };";
  expect(faultsOf(row)).toEqual([]);
  expect(faultsOf(row, 'src/screens/donations/menu.ts')).toEqual([expect.stringContaining('entries.ts')]);

  const login = 'src/screens/login/Login.ts';
  expect(faultsOf("callArea('openTrains');", login)).toEqual([]);
  expect(faultsOf('fernlight.app.openTrains();', login)).toEqual([expect.stringContaining('may not be')]);
});

test('a style for what no page has and no script writes is refused', () => {
  const script = { path, text: `box.dataset.payBy = kind; mark.className = \`badge-\${look}\`;` };
  for (const [selector, wrong] of [
    ['.view > input#amount, [data-pay-by] .badge-good:not([type="radio"])', undefined],
    ['.veiw > input', 'veiw'],
    ['.view[data-look]', 'data-look'],
    ['.view > [type="rodio"]', 'rodio'],
  ] as const) {
    const styles = [{ path: 'Donate.css', text: `${selector} {\n  color: var(--good);\n}` }];
    expect(unwrittenNames([markup], [script], styles), selector).toEqual(
      wrong ? [expect.stringContaining(`"${wrong}"`)] : [],
    );
  }
});

test('a hook that nothing calls is refused, and so is a script without a back key', () => {
  const ownOperation = { ...page, operations: new Set(['load_more']) };
  expect(wrongHooks(ownOperation, ['load_Donate', 'Donate_Shown', 'backPressed', 'load_more'])).toEqual([]);
  const faults = wrongHooks(page, ['Donate_shown', 'DonateShown', 'backPresed']);
  const named = ['"Donate_shown"', '"DonateShown"', '"backPresed"', 'back key'];
  expect(faults).toEqual(named.map((name) => expect.stringContaining(name)));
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
  expect(outputFiles[0].text).toContain('own database');
  expect(outputFiles[0].text).not.toContain('secret');
});
