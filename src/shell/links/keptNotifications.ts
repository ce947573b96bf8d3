import type { UserId } from '../../bank/ids.ts';
import { deleteRows, readRows, runSql } from '../../bridge/sql.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { encryptForPhone } from '../credentials/protection.ts';
import { belongsTo } from '../session/owners.ts';

/*
 * A notification doesn't say whom it is for, and a phone can have several users. After each login, the dashboard
 * registers the phone for that customer's notifications. So those that come next are theirs, until somebody else logs in.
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
/** The users in the order of their logins, each with the last notification before that login. */
const owners = 'tb_notification_owners';
const isOf = `(SELECT custId FROM ${owners} WHERE start < ${table}.rowid ORDER BY rowid DESC LIMIT 1) = ?`;

/** The customer who is noted as the owner of what comes. */
let owner = '';
belongsTo('customer', {
  forget: () => {
    owner = '';
  },
});

/** Containers that keep none. */
const without = ['WEBCONTAINER', 'WIN8.1PHONE'];

/** The customer's notifications, oldest first. Returns undefined if the phone can't read them. */
export async function keptNotifications({ unread = false } = {}): Promise<KeptNotification[] | undefined> {
  if (without.includes(fernlight.plugin.retrieve('PLUGIN.DEVICETYPE'))) return [];
  const customer = encryptForPhone(Qzr.custDetails.userId);
  if (owner !== customer) await ownWhatComes(customer);
  return readRows(database, {
    table,
    where: `${isOf}${unread ? ' AND readFlag = ?' : ''}`,
    values: [customer, ...(unread ? ['N'] : [])],
  });
}

export function markAsRead(id: string): Promise<boolean> {
  return runSql(database, `UPDATE ${table} SET readFlag = ? WHERE id = ?`, ['Y', id]);
}

/** For a notification that was opened outside the app. Only its content is known then. */
export function markContentAsRead(params: string): Promise<boolean> {
  return runSql(database, `UPDATE ${table} SET readFlag = ? WHERE params = ?`, ['Y', params]);
}

async function ownWhatComes(customer: string): Promise<void> {
  await noteFirstUser();
  await runSql(
    database,
    `INSERT INTO ${owners} SELECT (SELECT COALESCE(MAX(rowid), 0) FROM ${table}), ? WHERE ? <> (SELECT custId FROM ${owners} ORDER BY rowid DESC LIMIT 1)`,
    [customer, customer],
  );
  owner = customer;
}

/**
 * What came before the first login belongs to the phone's first user. Call this before a user is removed: the next one
 * would take it over.
 */
export async function noteFirstUser(): Promise<void> {
  await runSql(database, `CREATE TABLE IF NOT EXISTS ${owners} (start INTEGER, custId VARCHAR (255))`);
  const [first] = Qzr.addUser.UserList;
  await runSql(database, `INSERT INTO ${owners} SELECT 0, ? WHERE NOT EXISTS (SELECT 1 FROM ${owners})`, [
    encryptForPhone(first?.custId ?? Qzr.custDetails.userId),
  ]);
}

/** The customer has been removed from this phone. What still comes for them is nobody's. */
export async function dropNotifications(customerId: UserId): Promise<void> {
  const customer = encryptForPhone(customerId);
  await deleteRows(database, { table, where: isOf, values: [customer] });
  // The database gives the numbers of the deleted rows to new ones.
  await runSql(
    database,
    `UPDATE ${owners} SET start = MIN(start, (SELECT COALESCE(MAX(rowid), 0) FROM ${table})), custId = CASE custId WHEN ? THEN '' ELSE custId END`,
    [customer],
  );
}
