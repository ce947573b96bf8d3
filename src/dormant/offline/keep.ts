import { writeDate } from '../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import type { ServerRequest } from '../../runtime/server/request.ts';
import { retrieve } from '../../runtime/store.ts';
import { isNull } from '../../runtime/values.ts';
import { marks } from './table.ts';

const offlinetable = 'offline_requests';
const uploadsuccess = 'SUCCESS';
const uploadfailure = 'FAILURE';

const tableDefinition = `CREATE TABLE IF NOT EXISTS ${offlinetable} (
  REFNO INTEGER PRIMARY KEY AUTOINCREMENT, USERID TEXT, SCREENID TEXT, INTERFACEID TEXT, STATUS TEXT,
  APPREQBODY TEXT, SCREENPAYLOAD TEXT, SCREENRESPONSE TEXT, ENDTIME TEXT)`;

/** True when a request repeats the kept one that its screen was opened with. */
function isReplay(requestInterface: string): boolean {
  return (
    !isNull(retrieve('SERVER.OFFLINEREFNO')) &&
    retrieve('SERVER.OFFLINESCRNAME') === fernlight.data.scrid &&
    retrieve('SERVER.INTERFACEID') === requestInterface
  );
}

/** Decides whether a finished exchange belongs in the queue. */
function keepExchange(request: ServerRequest, status: string, body?: object): void {
  const { requestInterface, envelope, callback } = request;
  const { offline, server } = fernlight;
  // What the queue itself sends is in it already.
  if (callback === offline.postservercallback) return;
  if (server.getOfflineSupportFlag(requestInterface) !== 'Y') return;
  const isDone = status === 'success' && isReplay(requestInterface);
  if (!isDone && status !== 'failure' && status !== 'servererror') return;
  const reply = body ? JSON.stringify(body) : '';
  const state = isDone ? uploadsuccess : uploadfailure;
  offline.persistOfflineData(requestInterface, JSON.stringify(envelope), reply, state);
}

/** If a request of the queue gets no answer, the rest of its batch waits for another time. */
function abandonBatch({ callback }: ServerRequest): void {
  const { offline } = fernlight;
  if (callback === offline.postservercallback) offline.initializeOfflinestore();
}

/** Adds an exchange to the queue, or overwrites the kept request that it repeats. */
async function persistOfflineData(
  requestInterface: string,
  envelope: string,
  reply: string,
  status: string,
): Promise<void> {
  const { data, offline, plugin } = fernlight;
  const row = {
    USERID: retrieve('USERID') ?? '',
    SCREENID: data.scrid,
    INTERFACEID: requestInterface,
    STATUS: status,
    // Only the body: a request that is sent again gets the header of its own session.
    APPREQBODY: JSON.stringify(JSON.parse(envelope).fernlightBody),
    SCREENPAYLOAD: JSON.stringify(data.scrdata),
    SCREENRESPONSE: reply,
  };
  const columns = Object.keys(row);
  const values = Object.values(row);
  const known = isReplay(requestInterface) ? [Number(retrieve('SERVER.OFFLINEREFNO'))] : [];
  const statement = known.length
    ? `UPDATE ${offlinetable} SET ${columns.map((name) => `${name} = ?`).join(', ')} WHERE REFNO = ?`
    : `INSERT INTO ${offlinetable} (${columns.join(', ')}) VALUES (${marks(columns)})`;
  await plugin.runSql(plugin.offlineDB, tableDefinition);
  const isKept = await plugin.runSql(plugin.offlineDB, statement, [...values, ...known]);
  if (!isKept) console.error(`${requestInterface} could not be kept in ${offline.offlinetable}`);
}

const offline = {
  offlinetable,
  uploadsuccess,
  uploadfailure,
  keepExchange,
  abandonBatch,
  persistOfflineData,
  sysDateTime: (): string => writeDate(new Date(), 'yyyy-MM-dd HH:mm:ss'),
};
publish(fernlight.offline, offline);
type Published = typeof offline;
declare module '../../runtime/namespace.ts' {
  interface Offline extends Published {}
}
