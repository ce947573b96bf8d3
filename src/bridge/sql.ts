import { keys } from '../appconfig/keys.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { askPhone } from './askPhone.ts';
import type { Fields } from './checks.ts';
import type { SqlRequest, SqlValue } from './services.ts';

/** Rows of a table. The condition has a "?" mark for each of its values. */
export interface Selection {
  table: string;
  where?: string;
  values?: SqlValue[];
}

/*
 * Android containers take reads and deletions in parts, and return rows as text. iOS containers take whole statements.
 */
const takesStatements = () => fernlight.data.devicetype === 'IOS';

const ask = (databaseName: string, request: Omit<SqlRequest, 'id' | 'databaseName'>) =>
  askPhone('executeSql', { id: keys.databaseAccess, databaseName, ...request });

/** The rows, keyed by column; undefined if the database can't be read. All columns unless some are named. */
export async function readRows<Row = Fields>(
  databaseName: string,
  { table, columns, where = '', values = [] }: Selection & { columns?: string[] },
): Promise<Row[] | undefined> {
  const { ok, reply } = await ask(databaseName, {
    ...(takesStatements()
      ? { executeQuery: `SELECT ${columns?.join(', ') ?? '*'} FROM ${table}${where && ` WHERE ${where}`}` }
      : { executeQuery: 'SELECT', tableName: table, columns: columns ?? '*', selection: where }),
    selectionArgs: values,
  });
  if (!ok) return undefined;
  const rows = reply.sqlResult;
  if (typeof rows !== 'string') return rows as Row[];
  // If there are no rows, some containers return an empty answer.
  return rows ? JSON.parse(rows) : [];
}

/** Returns whether the rows were deleted. The content of the phone's answer differs, so it isn't read. */
export async function deleteRows(
  databaseName: string,
  { table, where, values = [] }: Selection & { where: string },
): Promise<boolean> {
  const { ok } = await ask(databaseName, {
    ...(takesStatements()
      ? { executeQuery: `DELETE FROM ${table} WHERE ${where}` }
      : { executeQuery: 'DELETE', tableName: table, whereClause: where }),
    selectionArgs: values,
  });
  return ok;
}

/** Runs a statement that changes the database. Its values are "?" marks. Returns whether it succeeded. */
export async function runSql(
  databaseName: string,
  statement: string,
  values: SqlValue[] = [],
): Promise<boolean> {
  return (await ask(databaseName, { executeQuery: statement, selectionArgs: values })).ok;
}

const plugin = { runSql };
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}
