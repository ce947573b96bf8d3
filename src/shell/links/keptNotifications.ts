import { deleteRows, readRows, runSql } from '../../bridge/sql.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { encSqlliteData } from '../credentials/protection.ts';

/*
 * A notification doesn't say whom it is for, and a phone can have several users. Each of them reads what has come since
 * they were registered on the phone. It goes when they are removed.
 */

/** A push notification as the container keeps it. */
export interface KeptNotification {
  id: string;
  /** Where it leads, as JSON text. */
  params: string;
  message: string;
  time: string;
  /** "N" until the customer has read it. */
  readFlag: string;
}

const database = 'APPSDB';
const table = 'tb_notifications';
/** The last notification that came before each user. Users of earlier versions have none. */
const starts = 'tb_notification_starts';

/** Containers that keep none. */
const without = ['WEBCONTAINER', 'WIN8.1PHONE'];

/** In the order in which they came. Undefined if the phone can't tell. */
export async function keptNotifications({ unread = false } = {}): Promise<KeptNotification[] | undefined> {
  if (without.includes(fernlight.plugin.retrieve('PLUGIN.DEVICETYPE'))) return [];
  const start = await startOf(Qzr.custDetails.userId);
  return readRows(database, {
    table,
    where: `rowid > ?${unread ? ' AND readFlag = ?' : ''}`,
    values: [start, ...(unread ? ['N'] : [])],
  });
}

export function markAsRead(id: string): Promise<boolean> {
  return runSql(database, `UPDATE ${table} SET readFlag = ? WHERE id = ?`, ['Y', id]);
}

async function startOf(customerId: string): Promise<number> {
  const of = { table: starts, where: 'custId = ?', values: [encSqlliteData(customerId)] };
  const [found] = (await readRows<{ start: number }>(database, of)) ?? [];
  return found?.start ?? 0;
}

/** The customer has been registered on this phone. */
export async function startNotifications(customerId: string): Promise<void> {
  await runSql(
    database,
    `CREATE TABLE IF NOT EXISTS ${starts} (custId VARCHAR (255) PRIMARY KEY, start INTEGER)`,
  );
  await runSql(database, `INSERT OR REPLACE INTO ${starts} SELECT ?, COALESCE(MAX(rowid), 0) FROM ${table}`, [
    encSqlliteData(customerId),
  ]);
}

/** The customer has been removed from this phone. */
export async function endNotifications(customerId: string): Promise<void> {
  const start = await startOf(customerId);
  await deleteRows(database, { table, where: 'rowid > ?', values: [start] });
  await deleteRows(database, { table: starts, where: 'custId = ?', values: [encSqlliteData(customerId)] });
  // The database gives the numbers of the deleted rows to new ones.
  await runSql(database, `UPDATE ${starts} SET start = ? WHERE start > ?`, [start, start]);
}
