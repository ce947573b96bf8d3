import { keys } from '../appconfig/keys';
import { fernlight } from '../runtime/namespace';
import { askPhone } from './askPhone';
import type { Fields } from './checks';
import type { SqlValue } from './services';

/** A condition with a "?" mark for each of its values. */
export interface Selection {
  table: string;
  columns: string[];
  where?: string;
  values?: SqlValue[];
}

/** The rows of a table, keyed by column; nothing when the database can't be read. */
export async function readRows<Row = Fields>(
  databaseName: string,
  { table, columns, where = '', values = [] }: Selection,
): Promise<Row[] | undefined> {
  const request =
    fernlight.data.devicetype === 'IOS'
      ? { executeQuery: `SELECT ${columns.join(', ')} FROM ${table}${where && ` WHERE ${where}`}` }
      : { executeQuery: 'SELECT', tableName: table, columns, selection: where };
  const { ok, reply } = await askPhone('executeSql', {
    id: keys.databaseAccess,
    databaseName,
    ...request,
    selectionArgs: values,
  });
  if (!ok) return undefined;
  const { sqlResult } = reply;
  return typeof sqlResult === 'string' ? JSON.parse(sqlResult) : (sqlResult as Row[]);
}

/** Runs a statement that changes the database. Its values are "?" marks. Answers whether it was done. */
export async function runSql(
  databaseName: string,
  statement: string,
  values: SqlValue[] = [],
): Promise<boolean> {
  const { ok, reply } = await askPhone('executeSql', {
    id: keys.databaseAccess,
    databaseName,
    executeQuery: statement,
    selectionArgs: values,
  });
  return ok && reply.sqlResult === 'success';
}
