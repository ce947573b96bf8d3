import { runHook } from '../runtime/hooks.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import type { Fields } from './checks.ts';
import { askContainer } from './container.ts';
import type { SqlRequest, SqlValue } from './services.ts';

/** Statements of the queue that keeps requests while there is no network. */
function offlineData(statement: string, values: SqlValue[]): void {
  fernlight.plugin.executeSql({
    id: 'offlineID',
    databaseName: 'APPSDB',
    executeQuery: statement,
    selectionArgs: values,
    successCallback: 'fernlight.plugin.offlineSuccess',
    failureCallback: 'fernlight.plugin.offlineFailure',
  });
}

function offlineSuccess({ sqlResult }: { sqlResult: unknown }): void {
  // Android returns rows as text. That text stays as it is: a row may itself contain JSON text.
  const rows = typeof sqlResult === 'string' ? sqlResult : JSON.stringify(sqlResult);
  runHook(fernlight.offline, 'executeSqlCallBack', sqlResult === 'success' ? 'S' : rows);
}

function offlineFailure(): void {
  runHook(fernlight.offline, 'executeSqlCallBack', 'F');
}

/** What the three operations on a kept push message have in common. */
const onMessage = (request: Fields, databaseName: string, executeQuery: string): Fields => ({
  ...request,
  queryId: request.notificationID,
  databaseName,
  tableName: 'tb_notifications',
  executeQuery,
  selection: 'id = ?',
  selectionArgs: [request.notificationID],
});

/** The container takes these two as records, not as text. */
function getNotification(request: Fields): void {
  askContainer('executeSql', { ...onMessage(request, 'APPSDB', 'select'), id: 1 });
}

function deleteNotification(request: Fields): void {
  askContainer('executeSql', onMessage(request, 'APPSDB', 'delete'));
}

/** Marks a message as read. */
function updateNotification(request: Fields): void {
  const update = { ...onMessage(request, 'notificationDB', 'update'), setValue: 'readFlag' };
  fernlight.plugin.executeSql({ ...update, id: request.notificationID } as unknown as SqlRequest);
}

const plugin = {
  offlineData,
  offlineSuccess,
  offlineFailure,
  getNotification,
  deleteNotification,
  updateNotification,
};
publish(fernlight.plugin, plugin);
type Published = typeof plugin;
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published {}
}
