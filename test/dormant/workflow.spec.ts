/*
 * Plays a workflow of three stages against a bank whose replies the test sets before each step.
 * `prepare` adds the screens, serves the workflow's description and answers the services; the test
 * then launches a stage, loads its data and persists or updates it. The `bank` object joins the
 * two sides: `replies` is read when a request comes in, and `asked` keeps the last request for the
 * checks.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen } from '../runtime/screens.ts';
import { answerRequests } from './bank.ts';

const stage = (number: number) => ({ stageid: `stage${number}`, screenid: `Stage${number}`, seqno: number });

/** Replies of the bank by the node that asks for them, and what was asked last. */
interface Bank {
  /**
   * The keys are the names of nodes without their ending 'Request' or 'Response'.
   */
  replies: Record<string, object>;
  asked?: Record<string, unknown>;
}

/** A workflow of three stages, and a bank that knows it. */
async function prepare(page: Page): Promise<Bank> {
  for (const number of [1, 2, 3]) await addScreen(page, `Stage${number}`);
  const workflows = [{ workflowid: 'loan', workflowdetails: [1, 2, 3].map(stage) }, { workflowid: 'empty' }];
  // The route stands before `buildWFArray` runs, so a request it makes for this file gets these
  // workflows.
  await page.route('**/appconfig/Workflow.json', (route) => route.fulfill({ json: { workflows } }));
  await page.locator('#signup_options:not(.dispnone)').waitFor();
  await page.evaluate(() => fernlight.wf.buildWFArray());
  const bank: Bank = { replies: {} };
  const answer = (body: Record<string, Record<string, unknown>>): object => {
    // The first key of a body names its node: `fernlightWorkflowQueryRequest` is answered with
    // `fernlightWorkflowQueryResponse`, which holds the reply kept under `fernlightWorkflowQuery`.
    const [name] = Object.keys(body);
    bank.asked = body[name];
    return { [name.replace(/Request$/, 'Response')]: bank.replies[name.replace(/Request$/, '')] };
  };
  // These are names of services, which can differ from those of the nodes: the reply to an update
  // is kept under `fernlightUpdateTask`.
  const services = ['fernlightWorkflowQuery', 'fernlightWorkflowPersist', 'updateTaskRepair'];
  await answerRequests(page, Object.fromEntries(services.map((name) => [name, answer])));
  return bank;
}

test('work goes from stage to stage with its data', async ({ openApp }) => {
  const page = await openApp();
  const bank = await prepare(page);
  const launch = (stageId: string, nextStageId: string, screenData: unknown) => {
    // Replaces all replies, so those of an earlier `run` are gone.
    bank.replies = { fernlightWorkflowQuery: { nextStageId, screenData } };
    return page.evaluate((id) => fernlight.wf.launchWFStage('loan', id), stageId);
  };
  /** Returns the given status, the reference that is left, and the request. */
  const run = async (operation: 'persistWFStage' | 'updateWFStage', action: string, status: string) => {
    bank.replies = { fernlightWorkflowPersist: { status }, fernlightUpdateTask: { status } };
    const outcome = await page.evaluate(
      async ([name, wanted]) => {
        const { util, wf } = fernlight;
        // The reference is stored anew for every run, so what is left of it afterwards is the work
        // of this operation alone.
        util.store('wfTxnRef', 'T1');
        return [await wf[name](wanted), util.retrieve('wfTxnRef')];
      },
      [operation, action] as const,
    );
    return [...outcome, bank.asked!];
  };

  await launch('stage1', 'stage1', { Loan: { amount: '100' } });
  await onScreen(page, 'Stage1');
  const painted = await page.evaluate(async () => {
    await fernlight.wf.loadWorkflowData();
    const { scrdata } = fernlight.data;
    // An empty object takes the place of the loaded data, so the second call shows whether the
    // data is handed over again. It isn't: the result stays `{}`.
    fernlight.data.scrdata = {};
    await fernlight.wf.loadWorkflowData();
    return [scrdata, fernlight.data.scrdata];
  });
  expect(painted).toEqual([{ Loan: { amount: '100' } }, {}]);

  await page.evaluate(() => Object.assign(fernlight.data.scrdata, { Loan: { amount: '200' } }));
  const [status, reference, asked] = await run('persistWFStage', 'approve', 'refused');
  // Persisting drops the reference even though the bank refused. An update that is refused keeps
  // it, as the first of the steps below shows.
  expect([status, reference]).toEqual(['refused', '']);
  expect(asked).toMatchObject({ stageId: 'stage1', seqNo: '1', nextStageId: 'stage2', wfTxnRef: 'T1' });

  // The bank gives the data back as the text in which it was kept, and says which screen comes next.
  await launch('stage2', 'stage3', (asked as { screenData: string }).screenData);
  await onScreen(page, 'Stage3');
  await page.evaluate(() => fernlight.wf.loadWorkflowData());
  await expect.poll(() => page.evaluate(() => fernlight.data.scrdata)).toEqual({ Loan: { amount: '200' } });

  // Action, answer of the bank, reference left, next stage and mark of the last stage. The work is
  // still at stage 2 although the screen of stage 3 is open: 'update' stays at 'stage2', and
  // 'approve' goes on to 'stage3'.
  const steps = [
    ['update', 'refused', 'T1', 'stage2', 'N'],
    ['approve', 'success', '', 'stage3', 'N'],
  ];
  for (const [action, answer, left, nextStageId, lastStage] of steps) {
    const [given, kept, request] = await run('updateWFStage', action, answer);
    expect([given, kept]).toEqual([answer, left]);
    expect(request).toMatchObject({ nextStageId, lastStage, txnRefNum: 'T1', version: '2' });
  }
  // No stage follows the third, so approving it sends an empty next stage and 'Y'.
  await launch('stage3', 'stage3', {});
  expect((await run('updateWFStage', 'approve', 'success'))[2]).toMatchObject({
    lastStage: 'Y',
    nextStageId: '',
  });
});
