import { whileHere } from '../../runtime/loader/watch.ts';
import { fernlight, loader, publish } from '../../runtime/namespace.ts';
import { sendOwn } from '../../runtime/server/send.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { tickedRows } from '../shared/table.ts';
import { isLastStage } from './stages.ts';

declare module '../../runtime/store.ts' {
  interface Stored {
    /** Answers as JSON text. */
    queryResponse: string;
    screenResponse: string;
    /** "Y" while a screen opens with the data of a piece of work. */
    workflow: string;
    wfTxnRef: string;
  }
}

// biome-ignore lint/suspicious/noExplicitAny: every workflow request has a reply of its own shape.
type Answer = any;

interface WorkflowRequest {
  /** Name of the request's node without its ending, and of the reply's. */
  node: string;
  service: string;
  /** The service for which the bank keeps the request, if that is another one. */
  keptFor?: string;
  name?: [request: string, reply: string];
  screenId?: string;
  header?: object;
  fields: object;
}

/**
 * Sends a request, shows the reply in the page and waits for its node. Resolves to undefined if there is none, after
 * telling the customer.
 */
function ask(request: WorkflowRequest): Promise<Answer | undefined> {
  const { node, service, keptFor = service, name = [service, service], screenId, header, fields } = request;
  const { plugin, server, util } = fernlight;
  const show = whileHere((reply: object) => {
    server.storeResponse(reply);
    server.loadResponse(name[1]);
  });
  const content = {
    userId: retrieve('USERID'),
    ...fields,
    interfaceId: keptFor,
    appId: plugin.appId(),
  };
  loader.startLoader();
  return new Promise((resolve) => {
    sendOwn({
      service,
      screenId,
      name: name[0],
      reply: name[1],
      callId: '',
      body: { [`${node}Request`]: content },
      header,
      answered: ({ status, body }) => {
        if (status === 'success') show(body);
        const answer = status === 'success' ? body[`${node}Response`] : undefined;
        if (!answer) util.displayMessage('VYL-SVR-ERR');
        resolve(answer);
      },
    });
  });
}

const requestAndReply = (service: string): [string, string] => [`${service}_Req`, `${service}_Res`];

/** Screen data comes as a record, or as the text in which a stage was kept. */
const asText = (data: unknown): string => (typeof data === 'string' ? data : JSON.stringify(data));

async function queryWFDetails(): Promise<void> {
  const service = 'fernlightWorkflowQueryDb';
  const answer = await ask({ node: service, service, name: requestAndReply(service), fields: {} });
  if (answer) store('queryResponse', JSON.stringify(answer));
}

/** Opens a stage's screen, which then finds its data. */
function openStage(screenId: string, screenData: unknown): void {
  store('workflow', 'Y');
  store('screenResponse', asText(screenData));
  fernlight.util.launch(screenId);
}

/** Opens the piece of work that is ticked in the dashboard. */
function launchDashboardWF(): void {
  const row = tickedRows('fgp_container_table_1_table').at(-1);
  if (!row) return;
  const [reference, workflowId, nextStageId, screenData] = [1, 2, 6, 11].map(
    (cell) => row.cells[cell]?.querySelector('p')?.textContent ?? '',
  );
  store('wfTxnRef', reference);
  openStage(fernlight.wf.getScreenID(workflowId, nextStageId), screenData);
}

async function launchDashboardWFStage(
  wfTxnRef: string,
  workflowId: string,
  _stageId: string,
  screenId: string,
  seqNo: string,
  nextStageId: string,
  userId: string,
): Promise<void> {
  const { wf } = fernlight;
  const answer = await ask({
    node: 'fernlightWorkflowDashboardQuery',
    service: 'fernlightWorkflowDashboardQuery',
    keptFor: 'fernlightWorkflowPersist',
    screenId,
    fields: { wfTxnRef, workflowId, stageId: nextStageId, screenId, seqNo, userId },
  });
  if (!answer) return;
  const nextScreen = wf.getScreenID(workflowId, nextStageId);
  wf.setCurrWorkflowDetails(workflowId, nextStageId, nextScreen, wf.getSeqNo(workflowId, nextStageId));
  openStage(nextScreen, answer);
}

async function launchWFStage(workflowId: string, stageId: string): Promise<void> {
  const { wf } = fernlight;
  const service = 'fernlightWorkflowQuery';
  const screenId = wf.getScreenID(workflowId, stageId);
  const seqNo = wf.getSeqNo(workflowId, stageId);
  const fields = { workflowId, stageId, screenId, seqNo };
  const answer = await ask({ node: service, service, name: requestAndReply(service), screenId, fields });
  if (!answer) return;
  wf.setCurrWorkflowDetails(workflowId, stageId, screenId, seqNo);
  openStage(wf.getScreenID(workflowId, answer.nextStageId), answer.screenData);
}

/** Shows the data of a stage in the screen that was opened for it. */
function loadWorkflowData(): void {
  if (retrieve('workflow') !== 'Y') return;
  store('workflow', 'N');
  fernlight.server.storeResponse(JSON.parse(retrieve('screenResponse') || '{}'));
  fernlight.server.loadResponse('');
}

/** The current stage with all that its screen holds, and where an action leads from it. */
function currentStage(action: string) {
  const { data, wf } = fernlight;
  const { currWorkflowID: workflowId, currStageID: stageId, currScreenID: screenId, currSeqNo: seqNo } = wf;
  const screenData = JSON.stringify(data.buildScreen());
  return { workflowId, stageId, screenId, seqNo, action, nextStageId: wf.getNextStageID(action), screenData };
}

const service = 'fernlightWorkflowPersist';

/** Hands the current stage on. Resolves to the bank's status, or an empty text if there is none. */
async function persistWFStage(action: string): Promise<string> {
  const fields = { ...currentStage(action), wfTxnRef: retrieve('wfTxnRef') ?? '' };
  const answer = await ask({ node: service, service, screenId: fields.screenId, fields });
  if (!answer) return '';
  store('wfTxnRef', '');
  return answer.status;
}

/** Changes a task that the bank already has. */
async function updateWFStage(action: string): Promise<string> {
  const stage = currentStage(action);
  const answer = await ask({
    node: 'fernlightUpdateTask',
    service,
    screenId: stage.screenId,
    header: { interfaceId: 'updateTaskRepair' },
    fields: {
      lastStage: isLastStage(),
      ...stage,
      txnRefNum: retrieve('wfTxnRef') ?? '',
      version: stage.seqNo,
    },
  });
  if (answer?.status === 'success') store('wfTxnRef', '');
  return answer?.status ?? '';
}

const wf = {
  queryWFDetails,
  launchDashboardWF,
  launchDashboardWFStage,
  launchWFStage,
  loadWorkflowData,
  persistWFStage,
  updateWFStage,
};
publish(fernlight.wf, wf);
declare module '../../runtime/namespace.ts' {
  interface Workflow extends Published<typeof wf> {}
}
