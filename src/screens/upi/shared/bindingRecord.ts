import { deleteRows, readRows, runSql } from '../../../bridge/sql.ts';
import { bankNow } from '../../../runtime/formats/bankNow.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';

/*
 * For each customer, the phone records when it sent the SMS that binds it, so that the binding can continue after a
 * restart of the app. The record is deleted when the binding is done.
 */

const database = 'QZRTROV.sqlite';
const table = 'tb_mb_user_smsdtl';

interface BindingRecord {
  smssenttime: string;
  commonlibaction: string;
}

const customer = () => Qzr.custDetails.userId;

/** Returns undefined if nobody has used UPI on this phone yet. */
export async function readBinding(): Promise<Partial<BindingRecord> | undefined> {
  const rows = await readRows<BindingRecord>(database, { table, where: 'custid = ?', values: [customer()] });
  return rows && (rows[0] ?? {});
}

export function createBindingTable(): Promise<boolean> {
  const columns = [
    'custid VARCHAR (255) PRIMARY KEY',
    'smssenttime VARCHAR (255)',
    'commonlibaction VARCHAR (255)',
  ];
  return runSql(database, `CREATE TABLE IF NOT EXISTS ${table} (${columns.join(', ')})`);
}

/** Records that the SMS was sent just now. */
export function keepBinding(action: string): Promise<boolean> {
  const sentAt = writeDate(bankNow(), 'dd-MM-yyyy HH:mm:ss');
  return runSql(database, `INSERT OR REPLACE INTO ${table} VALUES (?, ?, ?)`, [customer(), sentAt, action]);
}

export function dropBinding(): Promise<boolean> {
  return deleteRows(database, { table, where: 'custid = ?', values: [customer()] });
}
