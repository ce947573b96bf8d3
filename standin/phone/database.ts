/*
 * Turns a request into SQL, runs it on a copy of the database in memory and answers with rows or
 * 'success'. A database is opened at its first use, from its bytes in IndexedDB or else new and
 * filled with first data, and the open copy serves later requests. After a write the whole
 * database is exported and stored again under the phone's id. First data is therefore stored only
 * with the first write; until then each page load makes it anew.
 */
import type { Database, SqlJsStatic, SqlValue } from 'sql.js';
import { type Request, service } from './answer.ts';
import { keepNews } from './news.ts';
import { deviceId, deviceType } from './settings.ts';
import { bindToUpi, registerUsers } from './users.ts';

/*
 * The phone's databases: a real engine, kept in the browser for each phone. One request runs after the
 * other, and a write answers when it is kept.
 */

let engine: Promise<SqlJsStatic> | undefined;
const databases = new Map<string, Promise<Database>>();
let last: Promise<unknown> = Promise.resolve();

/**
 * The chain swallows the failure of the previous request, so one bad statement doesn't stop those
 * behind it, while `turn` still rejects for its own caller. Without the queue, two writes could
 * overlap while they wait for storage.
 */
function storagePlugin(request: Request): Promise<unknown> {
  const turn = last.catch(() => {}).then(() => run(request));
  last = turn;
  return turn;
}

/** What the container itself writes into a database. */
export function runStatement(databaseName: string, executeQuery: string, selectionArgs: unknown[]) {
  return storagePlugin({ databaseName, executeQuery, selectionArgs });
}

async function run(request: Request): Promise<{ sqlResult: unknown }> {
  const database = await open(request.databaseName);
  const { sql, values } = statementOf(request);
  const statement = database.prepare(sql, values.map(toEngine));
  // A statement that yields columns counts as a read, even when no row matches. Only the others
  // are stored, so a write with a RETURNING clause would change just the copy in memory.
  const isRead = statement.getColumnNames().length > 0;
  const rows: Record<string, unknown>[] = [];
  while (statement.step()) rows.push(mapValues(statement.getAsObject(), fromEngine));
  statement.free();
  if (!isRead) {
    await keep(request.databaseName, database.export());
    return { sqlResult: 'success' };
  }
  // An iPhone gets the rows as an array, other phones as JSON text: no match gives [] or '[]'.
  return { sqlResult: deviceType === 'IOS' ? rows : JSON.stringify(rows) };
}

/** A whole statement, or one made of its parts. */
function statementOf(request: Request): { sql: string; values: unknown[] } {
  // With a table name, `executeQuery` is only the verb: 'select' with tableName
  // 'tb_notifications', columns ['id'] and selection 'id = ?' becomes SELECT "id" FROM
  // "tb_notifications" WHERE id = ?. The condition goes in as written, and `values` fill its
  // question marks. Without a condition, a DELETE or UPDATE reaches every row.
  const { executeQuery, tableName, columns, setValue } = request;
  const values: unknown[] = request.selectionArgs ?? [];
  if (!tableName) return { sql: executeQuery, values };
  const condition = request.selection || request.whereClause;
  const where = condition ? ` WHERE ${condition}` : '';
  switch (executeQuery.toUpperCase()) {
    case 'SELECT': {
      const names = [columns ?? '*'].flat().map((column) => (column === '*' ? column : quoted(column)));
      return { sql: `SELECT ${names.join(', ')} FROM ${quoted(tableName)}${where}`, values };
    }
    case 'DELETE':
      return { sql: `DELETE FROM ${quoted(tableName)}${where}`, values };
    // `setValue` holds the name of the column, not a value.
    case 'UPDATE':
      // The only update marks a notification as read.
      return { sql: `UPDATE ${quoted(tableName)} SET ${quoted(setValue)} = 'Y'${where}`, values };
    default:
      return { sql: executeQuery, values };
  }
}

/**
 * A quote inside a name is doubled, so it can't end the identifier early.
 */
const quoted = (name: string) => `"${name.replaceAll('"', '""')}"`;

// The engine ends a text that it reads at the first NUL, so such texts are kept as bytes.
const toEngine = (value: unknown): SqlValue =>
  typeof value === 'string' && value.includes('\0') ? new TextEncoder().encode(value) : (value as SqlValue);

const fromEngine = (value: SqlValue) =>
  value instanceof Uint8Array ? new TextDecoder().decode(value) : value;

const mapValues = <From, To>(record: Record<string, From>, change: (value: From) => To) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value)]));

function open(name: string): Promise<Database> {
  engine ??= loadEngine();
  // The map holds promises, so a second request for a database that is still opening waits for the
  // same copy.
  const known = databases.get(name);
  if (known) return known;
  const opened = engine.then(async ({ Database }) => {
    const bytes = await keptBytes(name);
    const database = new Database(bytes);
    // Only a database without stored bytes gets first data; otherwise each start would add it
    // again to what the app has since changed.
    if (!bytes && name === 'QZRDB') registerUsers(database);
    if (!bytes && name === 'QZRTROV.sqlite') bindToUpi(database);
    if (name === 'APPSDB') {
      database.run('CREATE TABLE IF NOT EXISTS tb_notifications (id, params, message, time, readFlag)');
      if (!bytes) keepNews(database);
    }
    return database;
  });
  databases.set(name, opened);
  return opened;
}

async function loadEngine(): Promise<SqlJsStatic> {
  const { default: initSqlJs } = await import('sql.js');
  return initSqlJs({ locateFile: (file) => `/standin/${file}` });
}

const shelf = 'databases';

/**
 * Gives undefined for a name never stored, which is how `open` recognises a new database.
 */
function keptBytes(name: string): Promise<Uint8Array | undefined> {
  return onShelf('readonly', (store) => store.get(`${deviceId}/${name}`));
}

function keep(name: string, bytes: Uint8Array): Promise<unknown> {
  return onShelf('readwrite', (store) => store.put(bytes, `${deviceId}/${name}`));
}

async function onShelf<Result>(
  mode: IDBTransactionMode,
  use: (store: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const opening = indexedDB.open('standin.phone', 1);
  // Runs only when the browser has no such database at this version, so another store needs a
  // higher version number.
  opening.onupgradeneeded = () => opening.result.createObjectStore(shelf);
  const base = await done(opening);
  const result = await done(use(base.transaction(shelf, mode).objectStore(shelf)));
  // Closing lets a running transaction finish first, so a put isn't cut off.
  base.close();
  return result;
}

function done<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

export const databaseMembers = { storagePlugin: service(storagePlugin) };
