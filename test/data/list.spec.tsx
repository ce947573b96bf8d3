/*
 * Checks how lists and tables draw the records in scrdata and keep up with them. Each test adds a
 * small screen of its own, puts records under the node of a list and calls loadData with its
 * interface to have the rows drawn. Two tests share the accounts screen, which openAccounts sets
 * up before paint can replace its records. The last one nests a list in another, where the current
 * row of the outer list decides whose records the inner one shows.
 */
import type { Page } from '@playwright/test';
import { Amount } from '../../src/kit/amount/Amount.tsx';
import { fieldsOf, Text } from '../../src/kit/form/Text.tsx';
import { List } from '../../src/kit/list/List.tsx';
import { Table } from '../../src/kit/list/Table.tsx';
import { ListRow } from '../../src/kit/listRow/ListRow.tsx';
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * Balances come as text or as a number, and one holder contains markup, so the rows show whether
 * each kind is drawn properly.
 */
const accounts = [
  { AccountNo: '1001', Holder: 'Asha <b>Rao</b>', Balance: '2345678.891', Opened: '2024-02-29' },
  { AccountNo: '1002', Holder: 'RAVI', Balance: 0, Opened: '2023-12-31' },
  { AccountNo: '1003', Holder: 'Ines', Balance: '-12.5', Opened: 'soon' },
];
const account = fieldsOf<(typeof accounts)[number]>();

async function openAccounts(page: Page): Promise<void> {
  // The script notes the tapped row twice: from the rowno attribute of the row and from the list's
  // own currrec. Both must name the same row, or a screen would act on another account than the
  // one tapped.
  await addScreen(page, 'Accounts', {
    body: (
      <List id="accounts" node="Accounts" iface="AccountList" search="Search accounts" empty="No accounts">
        <ListRow
          run="openAccount"
          title={<Text field={account.AccountNo} />}
          detail={<Text field={account.Holder} />}
          value={<Amount field={account.Balance} />}
        />
      </List>
    ),
    script: `fernlight.app.openAccount = (control) => {
      const { containersmap } = fernlight.data.scrmetadata;
      fernlight.app.opened = [control.closest('[rowno]').getAttribute('rowno'), containersmap.accounts.currrec];
    };`,
  });
  await launch(page, 'Accounts');
  await onScreen(page, 'Accounts');
}

const paint = (page: Page, records: object[]) =>
  page.evaluate((list) => {
    // Replaces the whole list, so rows of an earlier reply must go. The screen has to be open by
    // now, since scrdata must already exist.
    fernlight.data.scrdata.Accounts = list;
    // As the reply of the service does.
    fernlight.data.loadData('AccountList_Res');
  }, records);

test('a reply with three accounts shows three rows, its texts as they are', async ({ openApp }) => {
  const page = await openApp();
  await openAccounts(page);
  const rows = page.getByRole('listitem');
  await expect(rows).toHaveCount(0);
  await paint(page, accounts);
  // The tags in the first holder must appear as text. Had they been taken as markup, the text of
  // the row would lack them. The balance is cut to two decimals as well, .891 to .89.
  await expect(rows).toHaveText([
    /^1001Asha <b>Rao<\/b>₹23,45,678.89$/,
    /^1002RAVI₹0.00$/,
    /^1003Ines₹-12.50$/,
  ]);
  // The id of an element in a row joins node, field and row number, counted from zero, so the
  // third account ends in _2.
  await expect
    .poll(() => page.evaluate(() => fernlight.data.getElemValue('Accounts__AccountNo_2')))
    .toBe('1003');
  // What the screen has made of a row stays when another one is tapped.
  await page.evaluate(() => fernlight.data.setElemValue('Accounts__Holder_0', 'You'));
  await rows.nth(2).getByRole('button').click();
  await expect(rows.first()).toContainText('You');
  // The attribute gives a text and currrec a number, hence the two forms of the same row.
  await expect.poll(() => page.evaluate(() => fernlight.app.opened)).toEqual(['2', 2]);

  // A blank in the typed number doesn't keep it from matching 1002.
  await page.getByRole('searchbox').fill('10 02');
  await expect(rows).toHaveText([/^1002/]);
  await page.getByRole('searchbox').fill('');

  await paint(page, accounts.slice(1, 2));
  await expect(rows).toHaveText([/^1002/]);
  // There is no way to turn to a further page.
  const many = Array.from({ length: 1001 }, (_, index) => ({ AccountNo: index }));
  await paint(page, many);
  await expect(rows).toHaveCount(many.length);
  await paint(page, []);
  await expect(page.getByText('No accounts')).toBeVisible();
  // An empty list puts no empty record into a request.
  expect(await page.evaluate(() => fernlight.data.buildScreen())).toMatchObject({ Accounts: [] });
});

test('typing narrows and widens a list, emptying the field restores its order', async ({ openApp }) => {
  const page = await openApp();
  await openAccounts(page);
  // The search skips what the list doesn't show.
  await paint(
    page,
    accounts.map((account) => ({ ...account, Status: 'nobody' })),
  );
  const rows = page.getByRole('listitem');
  // The texts follow each other without a reset, so a longer one narrows the rows and a shorter
  // one has to bring them back. Case doesn't matter: ra finds Rao and RAVI. The text nobody occurs
  // only in Status, which no row shows, and so finds nothing.
  const steps: [string, RegExp[]][] = [
    ['ra', [/^1001/, /^1002/]],
    ['rav', [/^1002/]],
    ['00', [/^1001/, /^1002/, /^1003/]],
    ['nobody', []],
    ['', [/^1001/, /^1002/, /^1003/]],
  ];
  for (const [typed, shown] of steps) {
    await page.getByLabel('Search accounts').fill(typed);
    await expect(rows).toHaveText(shown);
  }
  // Filters by a single field, whether the row shows it or not. The balance of 1002 is the number
  // 0 and must still match the text 0, while an empty text lifts the filter.
  const filter = (value: unknown) =>
    page.evaluate((wanted) => fernlight.util.filterRecords('accounts', 'Balance', wanted), value);
  await filter('0');
  await expect(rows).toHaveText([/^1002/]);
  await filter('');
  await expect(rows).toHaveCount(3);
  // The next search looks through what the bank has sent since.
  await page.evaluate(() => {
    // Storing the reply comes before loading it, as in a real answer. A search that kept its own
    // copy of the records would still look through the old accounts and miss Tara.
    fernlight.server.storeResponse({ Accounts: [{ AccountNo: '2001', Holder: 'Tara' }] });
    fernlight.server.loadResponse('AccountList_Res');
  });
  await page.getByLabel('Search accounts').fill('ta');
  await expect(rows).toHaveText([/^2001/]);
});

test('a table fills all its columns, and a list inside a list shows what belongs to the tapped row', async ({
  openApp,
}) => {
  const page = await openApp();
  const train = fieldsOf<{ name: string }>();
  const seat = fieldsOf<{ day: string }>();
  const ticket = fieldsOf<{ kind: string; fare: number }>();
  // The trains and the fares share the interface Search, so one loadData draws both. The days have
  // their own, Seats, and stay empty until that is loaded.
  await addScreen(page, 'Trains', {
    body: (
      <main class="page-body">
        <List id="trains" node="Trains" iface="Search">
          <ListRow title={<Text field={train.name} />} />
          <List id="days" node="Days" iface="Seats">
            <ListRow title={<Text field={seat.day} />} />
          </List>
        </List>
        <Table
          id="fares"
          label="Fares"
          node="Fares"
          iface="Search"
          columns={[
            { title: 'Class', cell: <Text field={ticket.kind} /> },
            { title: 'Fare', cell: <Amount field={ticket.fare} />, number: true },
          ]}
        />
      </main>
    ),
    script: `
      fernlight.data.scrdata = {
        Trains: [{ name: 'Mail', Days: [{ day: 'Mon' }, { day: 'Tue' }] }, { name: 'Express', Days: [{ day: 'Sun' }] }, { name: 'Local' }],
        Fares: [{ kind: 'Sleeper', fare: 100 }, { kind: 'Chair', fare: 250 }, { kind: 'First', fare: 900 }],
      };
      fernlight.app.Trains_Shown = () => fernlight.data.loadData('Search');`,
  });
  await launch(page, 'Trains');
  const table = page.getByRole('region', { name: 'Fares' });
  // The first row holds the column titles. Checking both cells of every record shows that the
  // second column is filled too, not just the first.
  await expect(table.getByRole('row')).toHaveText([
    'ClassFare',
    /^Sleeper.*100\.00$/,
    /^Chair.*250\.00$/,
    /^First.*900\.00$/,
  ]);
  // Takes direct children only, because the rows of the inner lists are list items as well and
  // would be counted as trains.
  const trains = page.locator('#fgp_trains_ul > li');
  await expect(trains).toHaveText(['Mail', 'Express', 'Local']);
  // No train has been tapped yet, so the first one is current and only Mail gets its days.
  await page.evaluate(() => fernlight.data.loadData('Seats'));
  await expect(trains).toHaveText(['MailMonTue', 'Express', 'Local']);
  await trains.nth(1).click();
  // Covers the inner rows of all trains but counts the visible ones, so the days of Mail must be
  // hidden once Express is tapped.
  const days = page.locator('#fgp_days_ul > li:visible');
  await expect(trains.nth(1)).toContainText('ExpressSun');
  await expect(days).toHaveText(['Sun']);
  await trains.nth(2).click();
  // Local has no Days at all. Its inner list must be empty instead of keeping Sun from the row
  // tapped before.
  await expect(days).toHaveCount(0);

  // What a service answers for the current row goes to its record.
  await page.evaluate(() => {
    // Index 2 is Local, the row tapped last, so loading Seats must draw the new days there without
    // another tap.
    fernlight.data.scrdata.Trains[2].Days = [{ day: 'Fri' }, { day: 'Sat' }];
    fernlight.data.loadData('Seats');
  });
  await expect(days).toHaveText(['Fri', 'Sat']);
  await expect(trains.nth(2)).toContainText('Local');
});
