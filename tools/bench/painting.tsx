/*
 * Compares the app filling a list from data with plain DOM code that clones the first row. The
 * markup and definition are rendered once outside the browser, then passed with the records to
 * `paintWithApp` and `buildBare`, which take turns on one slowed page. Those two run inside the
 * page, so they can use only their argument and the page's globals, not this module's constants.
 */
import type { Browser } from '@playwright/test';
import { Amount } from '../../src/kit/amount/Amount.tsx';
import { fieldsOf, Text } from '../../src/kit/form/Text.tsx';
import { List } from '../../src/kit/list/List.tsx';
import { ListRow } from '../../src/kit/listRow/ListRow.tsx';
import type { AuthoredDefinition } from '../../src/runtime/definition.ts';
import { render } from '../build/render.ts';
import { type Measurement, median, openSlowPage } from './browser.ts';

const runs = 15;
/**
 * Record 2, for example, has the account number "100020002" and the balance "15838.5".
 */
const records = Array.from({ length: 1000 }, (_, index) => ({
  AccountNo: `10002000${index}`,
  Holder: `Customer ${index}`,
  Balance: `${index * 7919}.5`,
}));
const account = fieldsOf<(typeof records)[number]>();

const statement = (
  <List id="bench" node="Bench">
    <ListRow
      title={<Text field={account.AccountNo} />}
      detail={<Text field={account.Holder} />}
      value={<Amount field={account.Balance} />}
    />
  </List>
);

/** A list of 1,000 records, painted from a reply, against the same rows built from an array. */
export async function measurePainting(browser: Browser, address: string): Promise<Measurement> {
  const page = await openSlowPage(browser);
  await page.goto(address);
  await page.locator('.pt-page-current .rolepage').waitFor();
  const { markup, facts } = render('Bench', statement);
  const input = { markup, definition: facts.definition, records };
  const app: number[] = [];
  const bare: number[] = [];
  for (let run = 0; run < runs; run += 1) {
    // Taking turns lets a spell of slowness on the machine fall on both sides. Each function first
    // resets the body's markup, so neither finds the other's rows.
    app.push(await page.evaluate(paintWithApp, input));
    bare.push(await page.evaluate(buildBare, input));
  }
  await page.context().close();
  return { name: 'painting of 1,000 records', ratio: median(app) / median(bare) };
}

interface Input {
  markup: string;
  definition: AuthoredDefinition;
  records: Record<string, string>[];
}

function paintWithApp({ markup, definition, records: list }: Input): number {
  const body = document.getElementById('page-body')!;
  body.innerHTML = markup;
  const { completeDefinition } = loader.modules['./src/runtime/definition.ts'] as {
    completeDefinition(authored: AuthoredDefinition): typeof fernlight.data.scrmetadata;
  };
  fernlight.data.scrmetadata = completeDefinition(definition);
  fernlight.data.scrdata = { Bench: list };
  // The clock starts only after markup, definition and data are in place, so it covers the
  // painting alone, as in `buildBare`.
  const began = performance.now();
  fernlight.data.loadData('');
  // Reading a box makes the browser lay out the page now. Without it, that work would fall after
  // the clock is read.
  document.body.getBoundingClientRect();
  return performance.now() - began;
}

function buildBare({ markup, records: list }: Input): number {
  const body = document.getElementById('page-body')!;
  body.innerHTML = markup;
  const began = performance.now();
  const first = document.getElementById('fgp_bench_row_0')!;
  const rows = document.createDocumentFragment();
  list.forEach((record, index) => {
    const row = first.cloneNode(true) as HTMLElement;
    row.id = `fgp_bench_row_${index}`;
    row.setAttribute('rowno', String(index));
    row.className = '';
    for (const element of row.querySelectorAll('[id]')) {
      // An id ending in `__Holder_0` yields "Holder", which in row 7 becomes `Bench__Holder_7`. An
      // id without such an ending would make the destructuring throw.
      const [, field] = /__(.*)_0$/.exec(element.id)!;
      element.id = `Bench__${field}_${index}`;
      element.textContent = record[field];
    }
    rows.append(row);
  });
  // The first row stays as the template until all copies exist; then the fragment puts them into
  // the document in one step.
  first.replaceWith(rows);
  document.body.getBoundingClientRect();
  return performance.now() - began;
}
