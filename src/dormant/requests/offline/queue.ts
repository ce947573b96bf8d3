import { fernlight, loader, publish } from '../../../runtime/namespace.ts';
import type { Answer } from '../../../runtime/server/request.ts';
import { sendRequest } from '../../../runtime/server/send.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { update } from '../../../runtime/update.ts';
import { isNull } from '../../../runtime/values.ts';
import {
  cellValue,
  marks,
  type Statement,
  sendStatement,
  type TableRow,
  tableRows,
  tickedRows,
  type Value,
} from '../../shared/table.ts';
import { typeOf } from '../definitions.ts';

/*
 * Requests that wait in the phone. Customers see and send only their own, and one that went through never goes out
 * again.
 */

interface Selection {
  /** An interface's name; "*" or an empty text stands for all. */
  pinterface?: string;
  prefno?: number | string;
  pasync?: string;
}

interface GridRow {
  refNo: string;
  screen: string;
  service: string;
  status: string;
}

const gridOf = (node: string): string => `fgp_${node}_table`;

/** The one ticked row of the queue's grid, if it has the status. */
function tickedRow(status: string): GridRow | undefined {
  const { offline } = fernlight;
  const grid = gridOf(offline.offlinenodename);
  const [row] = offline.multiSelected(grid) ? [] : tickedRows(grid);
  if (!row) return undefined;
  const [refNo, screen, service, found] = [1, 2, 3, 4].map((cell) => cellValue(row, cell));
  return found === status ? { refNo, screen, service, status } : undefined;
}

/** Asks for columns of the ticked row. The action decides what happens to them. */
function askForTicked(status: string, action: string, columns: string): GridRow | undefined {
  const { offline, plugin } = fernlight;
  const row = tickedRow(status);
  if (!row) return undefined;
  store('SERVER.OFFLINESCRNAME', row.screen);
  store('SERVER.INTERFACEID', row.service);
  offline.setofflineaction(action);
  const statement = `SELECT ${columns} FROM ${offline.offlinetable} WHERE REFNO = ? AND USERID = ?`;
  plugin.offlineData(statement, [Number(row.refNo), retrieve('USERID') ?? '']);
  return row;
}

/** Opens the screen of a kept request as it was, so that the customer can send it from there. */
function showRequestData(): void {
  const { actionshowrequest, uploadfailure } = fernlight.offline;
  const row = askForTicked(uploadfailure, actionshowrequest, 'SCREENPAYLOAD');
  if (row) store('SERVER.OFFLINEREFNO', row.refNo);
}

function showResponseData(): void {
  const { actionshowresponse, uploadsuccess } = fernlight.offline;
  askForTicked(uploadsuccess, actionshowresponse, 'SCREENPAYLOAD, SCREENRESPONSE');
}

const requestColumns = 'REFNO, USERID, SCREENID, INTERFACEID, APPREQBODY';

function resubmitOfflineData(): void {
  const { actionsubmit, uploadfailure } = fernlight.offline;
  const row = askForTicked(uploadfailure, actionsubmit, requestColumns);
  if (row) store('SERVER.SUBREQREFNO', row.refNo);
}

/** Takes the result of the statement sent last: "S", "F", or rows as JSON text. */
function executeSqlCallBack(result: string): void {
  const { offline, util } = fernlight;
  const rows = tableRows(result);
  const action = offline.getofflineaction();
  if (action === offline.actionsubmit) startBatch(rows);
  if (rows.length === 0) return;
  if (action === offline.actionshowrequest || action === offline.actionshowresponse) {
    const { SCREENPAYLOAD, SCREENRESPONSE } = rows[0];
    const shown = { ...JSON.parse(SCREENPAYLOAD), ...JSON.parse(SCREENRESPONSE || '{}') };
    store('SERVER.OFFLINEDATA', JSON.stringify(shown));
    store('SERVER.ISOFFLINECALL', 'true');
    util.launch(retrieve('SERVER.OFFLINESCRNAME') ?? '');
  }
}

/** The statement that deletes the given requests, or the ticked ones. */
function deleteSql(refNos?: Value[]): Statement {
  const { offline } = fernlight;
  const ticked = () => tickedRows(gridOf(offline.offlinescreenname)).map((row) => cellValue(row, 1));
  store('OFFLINESCR', refNos ? 'false' : 'true');
  offline.setofflineaction(offline.actiondelete);
  const values = (refNos ?? ticked()).map(Number);
  return { statement: `DELETE FROM ${offline.offlinetable} WHERE REFNO IN (${marks(values)})`, values };
}

/** Sends the chosen requests again, one after another. */
function submitTransactions({ pinterface, prefno, pasync }: Selection): void {
  const { offline } = fernlight;
  offline.setofflineaction(offline.actionsubmitall);
  store('SERVER.ACTION', pasync);
  const hasNumber = !isNull(prefno);
  if (pinterface === undefined && !hasNumber) return;
  const conditions: Record<string, Value> = {
    USERID: retrieve('USERID') ?? '',
    STATUS: offline.uploadfailure,
    ...(pinterface && (hasNumber || pinterface !== '*') && { INTERFACEID: pinterface }),
    ...(hasNumber && { REFNO: Number(prefno) }),
  };
  const where = Object.keys(conditions).map((column) => `${column} = ?`);
  const statement = `SELECT ${requestColumns} FROM ${offline.offlinetable} WHERE ${where.join(' AND ')}`;
  offline.offlineData(statement, Object.values(conditions));
}

function Success({ sqlResult }: { sqlResult: unknown }): void {
  const { offline } = fernlight;
  if (String(sqlResult).toLowerCase() === 'success') offline.executeSqlCallBack('S');
  else startBatch(offline.getOfflineArray(sqlResult));
}

/** The first row is the one under way. */
function startBatch(rows: TableRow[]): void {
  const { offline } = fernlight;
  // A second tap finds the first one's requests on their way.
  if (offline.gofflinearr.length > 0 || rows.length === 0) return;
  offline.gofflinearr = rows;
  sendNext();
}

function sendNext(): void {
  const { data, offline } = fernlight;
  const [row] = offline.gofflinearr;
  // After a logout the rest has to wait for its own customer.
  if (!row || row.USERID !== (retrieve('USERID') ?? '')) {
    endBatch();
    return;
  }
  store('SERVER.OFFLINEREFNO', row.REFNO);
  const { scrid } = data;
  loader.startLoader();
  // The request belongs to the screen that made it, so that screen is the current one while it is built.
  data.scrid = row.SCREENID;
  try {
    sendRequest({
      name: row.INTERFACEID,
      callId: 'SERVERCALL',
      body: JSON.parse(row.APPREQBODY),
      keepRequestKey: true,
      ended: takeOutcome,
      answered: () => {},
    });
  } finally {
    data.scrid = scrid;
  }
}

/** A request that went through must not go out again, even if the session has ended before its answer. */
export async function takeOutcome({ status, errors }: Answer): Promise<void> {
  const { offline } = fernlight;
  const row = offline.gofflinearr[0];
  if (!row) return;
  // The rest of the batch waits for another session.
  if (status === 'unsent' || errors.some(({ errorCode }) => errorCode === 'VYL-SMS-EX-003')) {
    offline.initializeOfflinestore();
    return;
  }
  const isDone = status.toLowerCase() === 'success';
  if (!isDone) offline.gofflinefaildata.push(row.REFNO);
  // Deleted before the next one leaves: if the app ends now, this one must not be sent again.
  await (isDone && offline.deleteOfflineData([row.REFNO]));
  offline.gofflinearr.shift();
  sendNext();
}

function endBatch(): void {
  const { offline, plugin } = fernlight;
  const failed = offline.gofflinefaildata;
  if (failed.length > 0) {
    offline.setofflineaction(offline.actiondupdatescreen);
    const statement = `UPDATE ${offline.offlinetable} SET ENDTIME = ? WHERE REFNO IN (${marks(failed)})`;
    plugin.offlineData(statement, [offline.sysDateTime(), ...failed]);
    offline.setofflineaction(offline.actionsubmitall);
  }
  offline.initializeOfflinestore();
}

function initializeOfflinestore(): void {
  update(fernlight.offline, { gofflinearr: [], gofflinefaildata: [] });
  store('SERVER.OFFLINEREFNO', '');
}

/** Opens a screen with the kept request or reply that it was asked for. Any other screen has nothing to do with it. */
export function loadOfflineData(): void {
  const { iso, server } = fernlight;
  if (retrieve('SERVER.ISOFFLINECALL') === 'true') {
    store('SERVER.ISOFFLINECALL', 'false');
    const reply = JSON.parse(retrieve('SERVER.OFFLINEDATA') ?? '');
    const service = retrieve('SERVER.INTERFACEID') ?? '';
    if (typeOf(service) === 'ISO8583') iso.convertResponse(service, reply);
    server.storeResponse(reply);
    // Paints the whole screen, as the kept data may be of any service.
    server.loadResponse('');
  } else store('SERVER.OFFLINEREFNO', '');
}

let currentAction = '';

const offline = {
  offlinenodename: 'offlinequeue',
  offlinescreenname: 'offlinequeue',
  actionshowrequest: 'SHOWREQUEST',
  actionshowresponse: 'SHOWRESPONSE',
  actionsubmit: 'SUBMIT',
  actiondelete: 'DELETE',
  actionsubmitall: 'SUBMITALL',
  actiondupdatescreen: 'UPDATESCREEN',
  /** Requests of the batch that aren't answered yet, and the numbers of those that failed. */
  gofflinearr: [] as TableRow[],
  gofflinefaildata: [] as number[],
  getofflineaction: (): string => currentAction,
  setofflineaction: (action: string): void => {
    currentAction = action;
  },
  multiSelected: (grid: string): boolean => tickedRows(grid).length > 1,
  showRequestData,
  showResponseData,
  resubmitOfflineData,
  executeSqlCallBack,
  deleteSql,
  submitTransactions,
  postservercallback: (_callId: string, _interfaceId: string, status: string): Promise<void> =>
    takeOutcome({ status, errors: [], body: null }),
  offlineData: (statement: string, values: Value[]): void =>
    sendStatement(
      'templateID',
      { statement, values },
      'fernlight.offline.Success',
      'fernlight.offline.Failure',
    ),
  Success,
  Failure: (): void => fernlight.offline.executeSqlCallBack('F'),
  getOfflineArray: tableRows,
  deleteOfflineData: (refNos: number[]): Promise<boolean> => {
    const { offline, plugin } = fernlight;
    const { statement, values } = offline.deleteSql(refNos);
    return plugin.runSql(plugin.offlineDB, statement, values);
  },
  initializeOfflinestore,
};

/** The statements whose result goes to `executeSqlCallBack`. */
const plugin = {
  offlineData: (statement: string, values: Value[]): void =>
    sendStatement(
      'offlineID',
      { statement, values },
      'fernlight.plugin.offlineSuccess',
      'fernlight.plugin.offlineFailure',
    ),
  offlineSuccess: ({ sqlResult }: { sqlResult: unknown }): void => {
    // Android returns rows as text. That text stays as it is: a row may itself contain JSON text.
    const rows = typeof sqlResult === 'string' ? sqlResult : JSON.stringify(sqlResult);
    fernlight.offline.executeSqlCallBack(sqlResult === 'success' ? 'S' : rows);
  },
  offlineFailure: (): void => fernlight.offline.executeSqlCallBack('F'),
};
publish(fernlight.offline, offline);
publish(fernlight.plugin, plugin);
publish(fernlight.util, { loadOfflineData });
declare module '../../../runtime/namespace.ts' {
  interface Offline extends Published<typeof offline> {}
  interface Plugin extends Published<typeof plugin> {}
}
