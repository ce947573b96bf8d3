/*
 * Checks where a reply ends up: in the page's data, in the lists shown there, or in neither. `ask`
 * sends a container's request and reports both places at the moment of the callback, so tests can
 * tell stored data from painted data. Requests of the app itself, a page left too early and hooks
 * that refuse a step are each compared in this way.
 */
import type { Page } from '@playwright/test';
import type { VNode } from 'preact';
import { fieldsOf, Text } from '../../src/kit/form/Text.tsx';
import { List } from '../../src/kit/list/List.tsx';
import { ListRow } from '../../src/kit/listRow/ListRow.tsx';
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';
import { answerRequests } from './bank.ts';

const card = fieldsOf<{ No: string }>();

/** Asks for a card as containers do. Returns what the callback finds: the page's data, and the card in its list. */
const ask = (page: Page, paint: 'Y' | 'N', No: string, next?: string) =>
  page.evaluate(
    ([body, flag, screen]) =>
      new Promise<unknown[]>((resolve) => {
        const { data, server, util } = fernlight;
        // The element's name is made of node, field and row, so this reads the first row of the
        // list as painted, which may differ from the stored data.
        const answered = () => resolve([data.scrdata, data.getElemValue('Cards__No_0')]);
        server.callServer('CardList_Req', 'CardList_Res', 'N', body, flag, '', true, answered);
        // Leaving right after asking means that the reply comes for a page that is no longer open.
        if (screen) util.launch(screen);
      }),
    [JSON.stringify({ No }), paint, next] as const,
  );

const list = (node: string, iface: string) => (
  <List id={node} node={node} iface={iface}>
    <ListRow title={<Text field={card.No} />} />
  </List>
);

/** Opens a page with lists. */
async function openLists(page: Page, lists: VNode[]): Promise<void> {
  await addScreen(page, 'Cards', { body: <main class="page-body">{lists}</main> });
  await launch(page, 'Cards');
  await onScreen(page, 'Cards');
}

test('containers find the reply to a request in the page that has sent it, and the app leaves none there', async ({
  openApp,
}) => {
  const page = await openApp();
  await answerRequests(page, {
    // The bank may send a list of one record as that record alone.
    CardList: ({ No }) => ({ Cards: { No }, Latest: { No } }),
    fernlightWorkflowQueryDb: () => ({ Work: [{ No: '7' }], fernlightWorkflowQueryDbResponse: {} }),
  });
  await addScreen(page, 'Next');
  await openLists(page, [list('Cards', 'CardList'), list('Work', 'fernlightWorkflowQueryDb')]);

  const first = { Cards: [{ No: '1' }], Latest: { No: '1' } };
  // `Cards` is left out of the data when it is not to be painted, so data and list both stay at 1,
  // while `Latest`, which has no list here, moves on to 2.
  expect(await ask(page, 'Y', '1')).toEqual([first, '1']);
  // Unless the container wants it shown, the list stays.
  expect(await ask(page, 'N', '2')).toEqual([{ ...first, Latest: { No: '2' } }, '1']);
  // This request is made with the app's own function and not by a container. Its 8 must not turn
  // up in the page's data.
  await page.evaluate(() => {
    const { sendRequest } = loader.modules[
      './src/runtime/server/send.ts'
    ] as typeof import('../../src/runtime/server/send.ts');
    return new Promise<unknown>((answered) =>
      sendRequest({ name: 'CardList_Req', body: { No: '8' }, answered }),
    );
  });
  expect(await page.evaluate(() => fernlight.data.scrdata)).toEqual({ ...first, Latest: { No: '2' } });
  await page.evaluate(() => fernlight.wf.queryWFDetails());
  await expect(page.getByRole('listitem')).toHaveText(['1', '7']);
  const [left] = await ask(page, 'Y', '3', 'Next');
  // The new page's data stays empty: the reply belonged to the page that was left.
  expect(left).toEqual({});
});

test("a container's hooks run around its reply and can refuse it; it can also bring records of its own", async ({
  openApp,
}) => {
  const page = await openApp();
  await answerRequests(page, { CardList: ({ No }) => ({ Cards: [{ No }] }) });
  await openLists(page, [list('Cards', 'CardList')]);
  // The order matters, as the list is also what the recorded calls are compared with.
  const hooks = ['preUpdateResponse', 'postUpdateResponse', 'preLoadData', 'postLoadData'];
  const askWith = async (refused: string, No: string) => {
    await page.evaluate(
      ([names, no]) => {
        const ran: string[] = [];
        // `push` returns the new length, which is above 0, so a hook notes its name and then
        // answers true unless it is the refused one. An empty `refused` matches none.
        const hook = (name: string) => [name, () => ran.push(name) > 0 && name !== no] as const;
        Object.assign(fernlight.app, Object.fromEntries(names.map(hook)), { ran });
      },
      [hooks, refused] as const,
    );
    const found = await ask(page, 'Y', No);
    // All four run in each round, even when one of them refuses.
    expect(await page.evaluate(() => (fernlight.app as unknown as { ran: string[] }).ran)).toEqual(hooks);
    return found;
  };
  expect(await askWith('', '1')).toEqual([{ Cards: [{ No: '1' }] }, '1']);
  // Refusing `preLoadData` stops the painting but not the storing: the data has 2, the list still
  // 1.
  expect(await askWith('preLoadData', '2')).toEqual([{ Cards: [{ No: '2' }] }, '1']);
  // Refusing `preUpdateResponse` stops the storing. The painting still runs, and brings the list
  // up to the 2 kept from the round before.
  expect(await askWith('preUpdateResponse', '3')).toEqual([{ Cards: [{ No: '2' }] }, '2']);

  await page.evaluate(() => {
    const { app, data, server } = fernlight;
    // The hook of the last round still answers false and would refuse this reply as well.
    Object.assign(app, { preUpdateResponse: undefined });
    const reply = { Cards: [{ No: '4' }] };
    server.storeResponse(reply);
    // Containers may hand over the reply, although it is kept already.
    (server.updateResponse as (reply: object) => void)(reply);
    // Storing alone does not paint; this call brings the stored records into the lists of the
    // named interface.
    data.loadData('CardList');
  });
  await expect(page.getByRole('listitem')).toHaveText('4');
});
