import { runHook } from '../../runtime/hooks.ts';
import { fernlight, loader, publish } from '../../runtime/namespace.ts';
import { type Answer, getHeader } from '../../runtime/server/request.ts';
import { sendOwn } from '../../runtime/server/send.ts';
import { retrieve } from '../../runtime/store.ts';
import { update } from '../../runtime/update.ts';
import { listElement, listOf, readDefinitions } from './lists.ts';

interface ListRequest {
  fernlightHeader: object;
  // biome-ignore lint/suspicious/noExplicitAny: apps can send lists of their own.
  fernlightBody: any;
}

export interface ListReply {
  /** An empty text while nothing has been asked for. */
  fernlightLOVReqResponse?:
    | { result?: { resultset?: Record<string, unknown>[] }; totalpages?: number | string }
    | '';
}

export function rowsOfPage(reply: ListReply = fernlight.lov.queryresult): Record<string, unknown>[] {
  const { fernlightLOVReqResponse: answer } = reply;
  return answer ? (answer.result?.resultset ?? []) : [];
}

/** Asks the bank for a page of a list. Resolves to whether it came and is still wanted. */
function prepareLOVrequest(lovid: string, elementid: string): Promise<boolean> {
  const { data, lov, plugin } = fernlight;
  return lov.sendLOVRequest({
    fernlightHeader: { ...getHeader(lov.lovInterfaceID, data.scrid), async: 'true' },
    fernlightBody: {
      fernlightLOVReqRequest: {
        elementid,
        lovid,
        interfaceid: lov.lovInterfaceID,
        userid: retrieve('USERID'),
        appid: plugin.appId(),
        resultfieldcolumnstr: lov.resultFieldColumnstr,
        resultfielddatatypestr: lov.resultFieldDatatypestr,
        filterfieldvalstr: lov.filterFieldValStr,
        bindvariablevaluestr: lov.bindVariableValueStr,
        pagesize: lov.pagesize,
        currpage: lov.currpage,
      },
    },
  });
}

function sendLOVRequest(request: ListRequest): Promise<boolean> {
  const { lov } = fernlight;
  const { lovInterfaceID: service } = lov;
  loader.startLoader();
  const { type, slovobj } = request.fernlightBody;
  const ownCallback = type === 'SLOV' ? slovobj?.callBack : undefined;
  lov.lovrequest = request;
  return new Promise((resolve) => {
    sendOwn({
      service,
      name: service,
      reply: '',
      callId: '',
      header: request.fernlightHeader,
      body: request.fernlightBody,
      answered: (answer) => {
        // The customer may have asked for something else by then.
        const isWanted = lov.lovrequest === request;
        if (isWanted)
          (ownCallback ?? lov.callLOVResult)('', service, answer.status, answer.errors, answer.body);
        resolve(isWanted && answer.status === 'success');
      },
    });
  });
}

function callLOVResult(
  _callId: string,
  _interfaceId: string,
  status: string,
  _errors: unknown,
  body: Answer['body'],
): void {
  const { lov, util } = fernlight;
  if (status === 'success') lov.queryresult = body;
  else util.displayMessage('VYL-SVR-ERR');
}

/** Opens the list behind an element. */
async function callLov(elementId: string, containerId: string): Promise<void> {
  const { app, lov } = fernlight;
  if (runHook(app, 'preCallLov', elementId, containerId)) {
    lov.lovDetails(elementId, containerId);
    lov.queryresult = { fernlightLOVReqResponse: '' };
    lov.DisplayLov();
    globalThis.toggleLov();
    if (listOf(elementId)?.querybydefault === 'Y') void showWhenLoaded(query(elementId));
  }
  runHook(app, 'postCallLov', elementId, containerId);
}

const query = (elementId: string): Promise<boolean> =>
  fernlight.lov.prepareLOVrequest(listElement(elementId)?.lovid ?? '', elementId);

async function showWhenLoaded(loaded: Promise<boolean>): Promise<void> {
  if (await loaded) fernlight.lov.DisplayLov();
}

/**
 * Looks up what the customer has typed. A single match fills the screen; otherwise the customer chooses from the list.
 */
async function validateLovData(elementId: string, containerId: string): Promise<void> {
  const { data, lov } = fernlight;
  lov.lovDetails(elementId, containerId);
  lov.filterFieldValStr = data.getElemValue(elementId);
  if (!(await query(elementId))) return;
  if (rowsOfPage().length === 1) {
    writeRow(0);
    return;
  }
  lov.DisplayLov();
  const [filter] = lov.filterFieldIDs;
  if (filter) data.setElemValue(`${filter}Filter`, lov.filterFieldValStr);
  globalThis.toggleLov();
}

/** The Search button: the first page of what the filters ask for. */
function reQuery(lovId: string, elementId: string): void {
  const { lov } = fernlight;
  lov.currpage = '1';
  lov.filterFieldValStr = lov.getreQueryFilterValues(lovId, elementId);
  void showWhenLoaded(lov.prepareLOVrequest(lovId, elementId));
}

function nextpage({ id }: { id: string }): void {
  const { data, lov } = fernlight;
  const current = Number(lov.currpage);
  const typed = Number(data.getElemValue('pageno'));
  if (typed !== current && id !== 'nextpage')
    void goToPage(typed > 0 && typed <= lov.totalpages ? typed : current);
  else void goToPage(Math.min(current + 1, Math.max(current, lov.totalpages)));
}

async function goToPage(page: number): Promise<void> {
  const { app, lov } = fernlight;
  if (!lov.lovrequest) return;
  const shown = lov.currpage;
  const { lovid, elementid } = lov.lovrequest.fernlightBody.fernlightLOVReqRequest;
  lov.currpage = String(page);
  const loaded = lov.prepareLOVrequest(lovid, elementid);
  runHook(app, 'postNextpage');
  if (await loaded) lov.DisplayLov();
  else if (lov.currpage === String(page)) lov.currpage = shown;
}

/** Writes the columns of a row into the elements that take them. */
function writeRow(index: number): void {
  const { data, lov } = fernlight;
  const row = rowsOfPage()[index];
  for (const column of lov.resultFieldColumns) {
    const id = lov.returnFieldColIDMap[column];
    if (id) data.setElemValue(lov.isME ? id + lov.gclickedRow : id, row[column]);
  }
}

function returnrow(index: number): void {
  writeRow(index);
  runHook(fernlight.app, 'postReturnrow', index);
}

/** Fills drop-downs, each given as "element~container", one after another. */
async function callSelectLov(targets: string[]): Promise<void> {
  const { data, lov } = fernlight;
  for (const target of targets) {
    const [elementId, containerId] = target.split('~');
    const isSelectME = data.scrmetadata.containersmap[containerId]?.multirec === 'Y';
    update(lov, { isME: false, gclickedRow: -1, isSelectME, currpage: '1', filterFieldValStr: '' });
    const body = document.getElementById(`${containerId}_tbody`) as HTMLTableSectionElement | null;
    lov.rowcount = isSelectME ? (body?.rows.length ?? 0) : 0;
    if (readDefinitions(elementId) && (await query(elementId))) lov.DisplaySelectLov(elementId);
  }
}

function DisplaySelectLov(elementId: string): void {
  const { lov } = fernlight;
  const [textColumn, valueColumn] = lov.resultFieldColumns;
  const rows = Array.from({ length: lov.rowcount + 1 }, (_, row) => `${elementId}_${row}`);
  for (const id of lov.isSelectME ? rows : [elementId]) {
    const options = rowsOfPage().map((row) => {
      const text = row[textColumn] ?? row[valueColumn] ?? '';
      return new Option(String(text), String(row[valueColumn] ?? text));
    });
    document.getElementById(id)?.append(...options);
  }
}

const lov = {
  lovInterfaceID: 'fernlightLOVReq',
  pagesize: '10',
  queryresult: {} as ListReply,
  lovrequest: undefined as ListRequest | undefined,
  /** Rows of the list whose drop-downs are being filled. */
  rowcount: 0,
  prepareLOVrequest,
  sendLOVRequest,
  callLOVResult,
  callLov,
  validateLovData,
  reQuery,
  nextpage,
  prevpage: (): Promise<void> => goToPage(Math.max(1, Number(fernlight.lov.currpage) - 1)),
  returnrow,
  returnMEtablerow: writeRow,
  callSelectLov,
  DisplaySelectLov,
};
publish(fernlight.lov, lov);
declare module '../../runtime/namespace.ts' {
  interface ListOfValues extends Published<typeof lov> {}
}
