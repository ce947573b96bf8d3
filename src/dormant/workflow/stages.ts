/*
 * Keeps a lookup table of workflow stages and the position of the work in progress, and answers
 * which stage comes next and whether the current one is the last. The table is filled from a JSON
 * file, and the setters can add to it. Both table and position live on `fernlight.wf`, so
 * questions about the current stage need `buildWFArray` and `setCurrWorkflowDetails` to have run
 * first.
 */
import { guarded } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { update } from '../../runtime/update.ts';
import { isNull } from '../../runtime/values.ts';

/**
 * An entry built from the file lacks the member that serves as its key, so asking for the stage ID
 * under a stage ID gives an empty text.
 */
interface Stage {
  stageID: string;
  screenID: string;
  seqNo: string;
}

interface WorkflowFile {
  workflows?: {
    workflowid: string;
    workflowdetails?: { stageid: string; screenid: string; seqno: number | string }[];
  }[];
}

/** Reads the workflows that come with the app. Each stage is found by its number, its screen and its id. */
function buildWFArray(): void {
  const { data, util, wf } = fernlight;
  const file = guarded('workflows', (): WorkflowFile => {
    return JSON.parse(util.getFile(`${data.projdefpath}/Workflow.json`) || '{}');
  });
  for (const { workflowid, workflowdetails } of file?.workflows ?? []) {
    for (const { stageid: stageID, screenid: screenID, seqno } of workflowdetails ?? []) {
      const seqNo = String(seqno);
      wf.workflowArray[workflowid] ??= {};
      // Stage "S1" on screen "P1" with number 2 is stored under "2", "P1" and "S1".
      update(wf.workflowArray[workflowid], {
        [seqNo]: { stageID, screenID },
        [screenID]: { stageID, seqNo },
        [stageID]: { screenID, seqNo },
      });
    }
  }
}

/** What a workflow knows under a key, or an empty text. */
const read = (member: keyof Stage) => (workflowId: string, key: string | number) =>
  fernlight.wf.workflowArray[workflowId]?.[key]?.[member] ?? '';

const write = (member: keyof Stage) => (workflowId: string, key: string | number, value: string) => {
  const { workflowArray } = fernlight.wf;
  workflowArray[workflowId] ??= {};
  // Changes the entry under this key only; the same stage's entries under its other two keys keep
  // their values.
  workflowArray[workflowId][key] = { ...workflowArray[workflowId][key], [member]: value };
};

/** The stage that follows an action. An update or a rejection leaves the work where it is. */
function getNextStageID(action: string): string {
  const { app, wf } = fernlight;
  const own = guarded('hook getNextStageId', () => app.getNextStageId?.(action));
  // An answer equal to the current number counts as none, and the default below applies.
  if (!isNull(own) && String(own) !== wf.currSeqNo) return String(own);
  const stays = action === 'update' || action === 'reject';
  // The number is text, so without `Number` "2" and 1 would join to "21" instead of giving 3. Past
  // the last stage the result is empty.
  return wf.getStageID(wf.currWorkflowID, Number(wf.currSeqNo) + (stays ? 0 : 1));
}

/** "Y" when the current stage is the workflow's last. */
export function isLastStage(): 'Y' | 'N' {
  const { currSeqNo, currWorkflowID, workflowArray } = fernlight.wf;
  // Screen and stage IDs are keys too, so only keys made of digits count. With none, the maximum
  // is -Infinity and the answer "N".
  const numbers = Object.keys(workflowArray[currWorkflowID] ?? {}).filter((key) => /^\d+$/.test(key));
  return Number(currSeqNo) === Math.max(...numbers.map(Number)) ? 'Y' : 'N';
}

const wf = {
  workflowJsonPath: 'screens/appconfig/Workflow.json',
  workflowArray: {} as Record<string, Record<string, Partial<Stage>>>,
  currWorkflowID: '',
  currStageID: '',
  currScreenID: '',
  currSeqNo: '',
  buildWFArray,
  getNextStageID,
  getStageID: read('stageID'),
  getScreenID: read('screenID'),
  getSeqNo: read('seqNo'),
  setStageID: write('stageID'),
  setScreenID: write('screenID'),
  setSeqNo: write('seqNo'),
  setCurrWorkflowDetails: (workflow: string, stage: string, screen: string, number: string): void => {
    update(fernlight.wf, {
      currWorkflowID: workflow,
      currStageID: stage,
      currScreenID: screen,
      currSeqNo: number,
    });
  },
  getCurrWorkflowID: (): string => fernlight.wf.currWorkflowID,
  getCurrStageID: (): string => fernlight.wf.currStageID,
  getCurrScreenID: (): string => fernlight.wf.currScreenID,
  getCurrSeqNo: (): string => fernlight.wf.currSeqNo,
};
publish(fernlight.wf, wf);
declare module '../../runtime/namespace.ts' {
  interface Workflow extends Published<typeof wf> {}
}
