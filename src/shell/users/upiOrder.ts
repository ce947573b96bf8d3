import type { UserId } from '../../bank/ids.ts';
import { deleteRows, readRows, runSql } from '../../bridge/sql.ts';
import { decryptFromPhone, encryptForPhone } from '../credentials/protection.ts';

/*
 * The order in which a user of this phone wants their UPI IDs, the default one first. The bank doesn't know it. It is
 * deleted with the user.
 */

const database = 'QZRTROV.sqlite';
const table = 'tb_mb_user_upiorder';

const of = (customerId: UserId) => ({ table, where: 'custid = ?', values: [encryptForPhone(customerId)] });

/** Returns an empty list if the user has never chosen a default UPI ID. */
export async function readUpiOrder(customerId: UserId): Promise<string[]> {
  const [kept] = (await readRows<{ addresses: string }>(database, of(customerId))) ?? [];
  const addresses = kept && decryptFromPhone(kept.addresses);
  return addresses ? addresses.split(' ') : [];
}

export async function keepUpiOrder(customerId: UserId, addresses: string[]): Promise<void> {
  const columns = 'custid VARCHAR (255) PRIMARY KEY, addresses TEXT';
  await runSql(database, `CREATE TABLE IF NOT EXISTS ${table} (${columns})`);
  const row = [customerId, addresses.join(' ')].map(encryptForPhone);
  await runSql(database, `INSERT OR REPLACE INTO ${table} VALUES (?, ?)`, row);
}

export const forgetUpiOrder = (customerId: UserId): Promise<boolean> => deleteRows(database, of(customerId));
