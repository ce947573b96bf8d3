import { readRows, runSql } from '../../bridge/sql.ts';
import { fernlight } from '../../runtime/namespace.ts';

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

/** Containers that keep none. */
const without = ['WEBCONTAINER', 'WIN8.1PHONE'];

/** In the order in which they came; nothing when the phone can't tell. */
export async function keptNotifications({ unread = false } = {}): Promise<KeptNotification[] | undefined> {
  if (without.includes(fernlight.plugin.retrieve('PLUGIN.DEVICETYPE'))) return [];
  return readRows(database, { table, ...(unread && { where: 'readFlag = ?', values: ['N'] }) });
}

export function markAsRead(id: string): Promise<boolean> {
  return runSql(database, `UPDATE ${table} SET readFlag = ? WHERE id = ?`, ['Y', id]);
}
