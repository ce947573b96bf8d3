import type { Fields } from '../../bridge/checks.ts';
import { askContainer } from '../../bridge/container.ts';
import type { SqlRequest } from '../../bridge/services.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';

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
  getNotification,
  deleteNotification,
  updateNotification,
};
publish(fernlight.plugin, plugin);
declare module '../../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}
