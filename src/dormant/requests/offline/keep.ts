import { writeDate } from '../../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import type { Answer, BankRequest } from '../../../runtime/server/request.ts';
import { retrieve } from '../../../runtime/store.ts';
import { isNull } from '../../../runtime/values.ts';
import { marks } from '../../shared/table.ts';
import { mayWait } from '../definitions.ts';
import { takeOutcome } from './queue.ts';

const offlinetable = 'offline_requests';
const uploadsuccess = 'SUCCESS';
const uploadfailure = 'FAILURE';

const tableDefinition = `CREATE TABLE IF NOT EXISTS ${offlinetable} (
  REFNO INTEGER PRIMARY KEY AUTOINCREMENT, USERID TEXT, SCREENID TEXT, INTERFACEID TEXT, STATUS TEXT,
  APPREQBODY TEXT, SCREENPAYLOAD TEXT, SCREENRESPONSE TEXT, ENDTIME TEXT)`;

/** True when a request repeats the kept one that its screen was opened with. */
function isReplay(name: string): boolean {
  return (
    !isNull(retrieve('SERVER.OFFLINEREFNO')) &&
    retrieve('SERVER.OFFLINESCRNAME') === fernlight.data.scrid &&
    retrieve('SERVER.INTERFACEID') === name
  );
}

/** Decides whether a finished exchange belongs in the queue. What the queue itself sends is in it already. */
export function keepExchange({ name, body: sent, ended }: BankRequest, { status, body }: Answer): void {
  if (!mayWait(name) || ended === takeOutcome) return;
  const isDone = status === 'success' && isReplay(name);
  if (!isDone && status !== 'failure' && status !== 'servererror') return;
  void keep(name, sent, body ? JSON.stringify(body) : '', isDone ? uploadsuccess : uploadfailure);
}

/** Adds an exchange to the queue, or overwrites the kept request that it repeats. */
async function keep(name: string, sent: object, reply: string, status: string): Promise<void> {
  const { data, offline, plugin } = fernlight;
  const row = {
    USERID: retrieve('USERID') ?? '',
    SCREENID: data.scrid,
    INTERFACEID: name,
    STATUS: status,
    // Only the body: a request that is sent again gets the header of its own session.
    APPREQBODY: JSON.stringify(sent),
    SCREENPAYLOAD: JSON.stringify(data.scrdata),
    SCREENRESPONSE: reply,
  };
  const columns = Object.keys(row);
  const values = Object.values(row);
  const known = isReplay(name) ? [Number(retrieve('SERVER.OFFLINEREFNO'))] : [];
  const statement = known.length
    ? `UPDATE ${offlinetable} SET ${columns.map((name) => `${name} = ?`).join(', ')} WHERE REFNO = ?`
    : `INSERT INTO ${offlinetable} (${columns.join(', ')}) VALUES (${marks(columns)})`;
  await plugin.runSql(plugin.offlineDB, tableDefinition);
  const isKept = await plugin.runSql(plugin.offlineDB, statement, [...values, ...known]);
  if (!isKept) console.error(`${name} could not be kept in ${offline.offlinetable}`);
}

const offline = {
  offlinetable,
  uploadsuccess,
  uploadfailure,
  persistOfflineData: (name: string, envelope: string, reply: string, status: string): Promise<void> =>
    keep(name, JSON.parse(envelope).fernlightBody, reply, status),
  sysDateTime: (): string => writeDate(new Date(), 'yyyy-MM-dd HH:mm:ss'),
};
publish(fernlight.offline, offline);
declare module '../../../runtime/namespace.ts' {
  interface Offline extends Published<typeof offline> {}
}
