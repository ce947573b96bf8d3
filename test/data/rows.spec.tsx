/*
 * Drives lists and tables in a running page and compares the rows on screen with the container's
 * counters and records. Rows get there in two ways: the first test adds them by number and writes
 * their elements itself, while the others put an array in scrdata and let loadData draw it. In
 * every case the screen has to be added and launched before fernlight.data knows its container.
 * Selection, paging and the current record are shared state of that container, so the steps inside
 * a test depend on the ones before them.
 */
import type { Page } from '@playwright/test';
import { fieldsOf, Text } from '../../src/kit/form/Text.tsx';
import { List } from '../../src/kit/list/List.tsx';
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const payee = fieldsOf<{ name: string }>();

async function openList(page: Page): Promise<void> {
  await addScreen(page, 'Payees', {
    body: (
      <List id="payees" node="Payees">
        <p>
          <Text field={payee.name} /> <b id="mark_0">-</b>
        </p>
      </List>
    ),
  });
  await launch(page, 'Payees');
  await onScreen(page, 'Payees');
}

/**
 * Copies five counters out of the container, so that a test can compare the complete result with
 * toEqual whatever else the container holds.
 */
const container = (page: Page) =>
  page.evaluate(() => {
    const { pagerows, totalrecs, currrec, currpage, totalpages } =
      fernlight.data.scrmetadata.containersmap.payees;
    return { pagerows, totalrecs, currrec, currpage, totalpages };
  });

test('a screen fills rows of its own, and a tap leaves them alone', async ({ openApp }) => {
  const page = await openApp();
  await openList(page);
  const fill = (names: string[]) =>
    page.evaluate((list) => {
      const { data } = fernlight;
      // The loop stops at the first number without an element, so it relies on rows being numbered
      // from 0 without gaps.
      for (let row = 0; document.getElementById(`fgp_payees_row_${row}`); row += 1)
        data.deleteRow('payees', row);
      list.forEach((name, row) => {
        data.addRow('payees', row);
        // An element's id is the node, two underscores, the field and the row: the name in row 1
        // is Payees__name_1. The plain mark_0 is numbered in the same way.
        data.setElemValue(`Payees__name_${row}`, name);
        data.setElemValue(`mark_${row}`, row);
      });
    }, names);
  const rows = page.getByRole('listitem');
  await fill(['Asha', 'Ravi', 'Ines']);
  await expect(rows).toHaveText(['Asha 0', 'Ravi 1', 'Ines 2']);
  // Two names after three would reveal a row left over from the earlier fill. The tap that follows
  // must not redraw the rows from scrdata, which this test leaves unset.
  await fill(['Ravi', 'Ines']);
  await rows.nth(1).click();
  await expect(rows).toHaveText(['Ravi 0', 'Ines 1']);
  await expect(rows.nth(1)).toHaveAttribute('rowno', '1');
  await expect.poll(() => container(page)).toMatchObject({ pagerows: 2 });
  await page.evaluate(() => fernlight.data.clearMRMV('payees'));
  await expect(rows).toHaveCount(0);
  // Reading a field of a cleared list gives an empty string, not null or an error.
  await expect.poll(() => page.evaluate(() => fernlight.data.getElemValue('Payees__name_0'))).toBe('');
});

test('the boxes of a table select its rows, or all visible ones at once', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Batches', {
    body: (
      <table id="fgp_batches_table">
        <tbody>
          <tr>
            <td>
              <input type="checkbox" class="group-checkable" id="batches_0" />
            </td>
          </tr>
          <tr id="fgp_batches_row_0" rowno={0} class="dispnone">
            <td>
              <input type="checkbox" class="group-checkable" id="batches_selcb_0" />
            </td>
          </tr>
        </tbody>
      </table>
    ),
  });
  await launch(page, 'Batches');
  await onScreen(page, 'Batches');
  const chosen = await page.evaluate(() => {
    const { data, util } = fernlight;
    const authored = {
      containers: [{ id: 'batches', type: 'TABLE', nodes: ['Batch'], elms: [] }],
      groups: [],
    };
    // This callback runs inside the page, where the imports of the spec don't exist, so the module
    // comes from the app's own loader.
    const { completeDefinition } = loader.modules['./src/runtime/definition.ts'] as {
      completeDefinition(definition: object): typeof data.scrmetadata;
    };
    data.scrmetadata = completeDefinition({ ...authored, nodes: [{ name: 'Batch', reltype: '1:N' }] });
    data.scrdata.Batch = [{ no: 1 }, { no: 2 }, { no: 3 }];
    data.loadData();
    const rows = () => [0, 1, 2].map((row) => data.isRowSelected('batches', row));
    // deleteRow takes row 2 off the screen but keeps its record. That is why selectAll then marks
    // rows 0 and 1 only, and why { no: 3 } is still there at the end.
    data.deleteRow('batches', 2);
    (document.getElementById('batches_0') as HTMLInputElement).checked = true;
    // Setting checked from code fires no event, so selectAll has to be called by hand.
    util.selectAll('fgp_batches_table');
    const all = rows();
    data.unselectRow('batches', 0);
    // Row 1 is the one still selected, so its record { no: 2 } goes and no selection remains.
    data.removeRows('batches');
    const left = rows();
    // Row 0 is ticked just before another row is added, to show that a new row starts unselected
    // all the same.
    (document.getElementById('batches_selcb_0') as HTMLInputElement).checked = true;
    data.addRow('batches', 3);
    return [all, left, data.scrdata.Batch, data.isRowSelected('batches', 3)];
  });
  expect(chosen).toEqual([[true, true, false], [false, false, false], [{ no: 1 }, { no: 3 }], false]);
});

test('records are paged, inserted before the selected one, and deleted', async ({ openApp }) => {
  const page = await openApp();
  await openList(page);
  await page.evaluate(() => {
    // The page size has to be in place before loadData. Five records in pages of 2 make 3 pages,
    // the last with one record.
    fernlight.data.scrmetadata.containersmap.payees.pagesize = 2;
    fernlight.data.scrdata.Payees = ['a', 'b', 'c', 'd', 'e'].map((name) => ({ name }));
    fernlight.data.loadData();
  });
  const rows = page.getByRole('listitem');
  const names = () =>
    page.evaluate(() => fernlight.data.scrdata.Payees.map(({ name }: { name: string }) => name));
  const turn = (move: 'N' | 'P' | 'L' | 'S') =>
    page.evaluate((letter) => fernlight.data.changePage('payees', letter), move);
  // The patterns match just the start because the text of a row also contains its mark.
  await expect(rows).toHaveText([/^a/, /^b/]);
  // Going back from the first page changes nothing. currpage counts from 1, while currrec counts
  // from 0.
  await turn('P');
  await expect
    .poll(() => container(page))
    .toEqual({
      pagerows: 2,
      totalrecs: 5,
      currrec: 0,
      currpage: 1,
      totalpages: 3,
    });
  await turn('L');
  await turn('N');
  await expect(rows).toHaveText([/^e/]);

  // The last page loses its only record: the page before it shows.
  await rows.click();
  await page.evaluate(() => fernlight.data.removeRows('payees'));
  await expect(rows).toHaveText([/^c/, /^d/]);
  await rows.nth(1).click();
  // The tapped row is d, at index 3. The new record takes that index and becomes the current one,
  // which keeps page 2 in view, as that page holds indexes 2 and 3.
  await page.evaluate(() => fernlight.data.createRow('payees'));
  await expect.poll(() => names()).toEqual(['a', 'b', 'c', undefined, 'd']);
  await expect.poll(() => container(page)).toMatchObject({ currrec: 3, currpage: 2 });
  // With true the names run downwards. The record without a name doesn't come first, and the list
  // shows its first page again.
  await page.evaluate(() => fernlight.util.sortRecords('payees', 'name', true));
  await expect(rows).toHaveText([/^d/, /^c/]);
});
