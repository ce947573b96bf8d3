/*
 * Takes a workflow of three stages through launch, saving and approval in a page whose native post
 * function has been replaced. The replacement keeps what was asked and answers from a table, both
 * held on the app object so that the page and the test can reach them. The helpers launch and run
 * fill that table first and then call the workflow. The steps build on each other, since the stage
 * and data left by one are used by the next.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../desk';
import { addScreen } from '../runtime/screens';

const stage = (number: number) => ({ stageid: `stage${number}`, screenid: `Stage${number}`, seqno: number });

/** A workflow of three stages, and a bank that answers each of its requests with the given node. */
async function prepare(page: Page): Promise<void> {
  for (const number of [1, 2, 3]) await addScreen(page, `Stage${number}`);
  // The second workflow has no stages at all, and building the list must get past it.
  const workflows = [{ workflowid: 'loan', workflowdetails: [1, 2, 3].map(stage) }, { workflowid: 'empty' }];
  await page.route('**/appconfig/Workflow.json', (route) => route.fulfill({ json: { workflows } }));
  await page.evaluate(async () => {
    fernlight.app.asked = [];
    fernlight.app.replies = {};
    fernlight.server.appSecToken = 'Y';
    fernlight.plugin.nativePostRequest = (...request) => {
      // The body has a single entry named after the service: fernlightUpdateTaskRequest looks up
      // the reply fernlightUpdateTask and is answered as fernlightUpdateTaskResponse.
      const [[name, asked]] = Object.entries<Record<string, unknown>>(request[2].fernlightBody);
      fernlight.app.asked.push(asked);
      const reply = fernlight.app.replies[name.replace(/Request$/, '')];
      const fernlightBody = { [name.replace(/Request$/, 'Response')]: reply };
      const fernlightHeader = { status: 'success' };
      // The answer comes in a later turn, after the call has returned, as it would from a network.
      setTimeout(() => fernlight.server.postRequestSuccess({ fernlightHeader, fernlightBody }, ...request));
    };
    await fernlight.wf.buildWFArray();
  });
}

test('work goes from stage to stage with its data', async ({ openApp }) => {
  const page = await openApp();
  await prepare(page);
  const launch = (stageId: string, nextStageId: string, screenData: unknown) =>
    page.evaluate(
      (reply) => {
        fernlight.app.replies.fernlightWorkflowQuery = reply;
        return fernlight.wf.launchWFStage('loan', reply.stageId);
      },
      { stageId, nextStageId, screenData },
    );
  const run = (operation: 'persistWFStage' | 'updateWFStage', action: string, status: string) =>
    page.evaluate(
      async ([name, wanted, answer]) => {
        const { app, util, wf } = fernlight;
        // The reference is set anew for every run, so the value read afterwards shows whether the
        // call has cleared it.
        util.store('wfTxnRef', 'T1');
        app.replies = {
          fernlightWorkflowPersist: { status: answer },
          fernlightUpdateTask: { status: answer },
        };
        const given = await wf[name](wanted);
        return [given, util.retrieve('wfTxnRef'), app.asked.at(-1)] as const;
      },
      [operation, action, status] as const,
    );

  await launch('stage1', 'stage1', { Loan: { amount: '100' } });
  await page.locator('.pt-page-current #scr_Stage1_main').waitFor();
  const painted = await page.evaluate(async () => {
    await fernlight.wf.loadWorkflowData();
    const { scrdata } = fernlight.data;
    // Emptied between two loads: the launched data is handed over once, and the second load must
    // add nothing.
    fernlight.data.scrdata = {};
    await fernlight.wf.loadWorkflowData();
    return [scrdata, fernlight.data.scrdata];
  });
  expect(painted).toEqual([{ Loan: { amount: '100' } }, {}]);

  await page.evaluate(() => Object.assign(fernlight.data.scrdata, { Loan: { amount: '200' } }));
  // Saving clears the reference even when the bank refuses; the refused update below keeps it.
  const [status, reference, asked] = await run('persistWFStage', 'approve', 'refused');
  expect([status, reference]).toEqual(['refused', '']);
  expect(asked).toMatchObject({ stageId: 'stage1', seqNo: '1', nextStageId: 'stage2', wfTxnRef: 'T1' });

  // The bank gives the data back as the text in which it was kept, and says which screen comes next.
  await launch('stage2', 'stage3', asked.screenData);
  await page.locator('.pt-page-current #scr_Stage3_main').waitFor();
  await page.evaluate(() => fernlight.wf.loadWorkflowData());
  expect(await page.evaluate(() => fernlight.data.scrdata)).toEqual({ Loan: { amount: '200' } });

  // Columns: action, the bank's answer, the reference left, the next stage and the last-stage
  // flag. A plain update names its own stage 2 as the next, while approval moves on to stage 3.
  const steps = [
    ['update', 'refused', 'T1', 'stage2', 'N'],
    ['approve', 'success', '', 'stage3', 'N'],
  ];
  for (const [action, answer, left, nextStageId, lastStage] of steps) {
    const [given, kept, request] = await run('updateWFStage', action, answer);
    expect([given, kept]).toEqual([answer, left]);
    expect(request).toMatchObject({ nextStageId, lastStage, txnRefNum: 'T1', version: '2' });
  }
  await launch('stage3', 'stage3', {});
  expect((await run('updateWFStage', 'approve', 'success'))[2]).toMatchObject({
    lastStage: 'Y',
    nextStageId: '',
  });
});
