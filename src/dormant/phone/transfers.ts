import type { Fields } from '../../bridge/checks.ts';
import { askContainer, callContainer } from '../../bridge/container.ts';
import type { InSession } from '../../bridge/transfers.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { getHeader } from '../../runtime/server/request.ts';

function download(interfaceId: string, isSession: InSession, request: Fields): void {
  const folders = request.filePath.split('/');
  const [screenId, userId] = folders.length <= 2 ? folders : [];
  const envelope = {
    fernlightHeader: getHeader(interfaceId, fernlight.data.scrid),
    fernlightBody: {
      [`${interfaceId}Request`]: {
        appId: fernlight.plugin.appId(),
        fileName: `${request.filePath}/${request.fileName}`,
        userId,
        screenId,
      },
    },
  };
  callContainer('download', [JSON.stringify(envelope), JSON.stringify({ ...request, isSession })]);
}

function uploadLog(fileName: string): void {
  fernlight.plugin.uploadFile({
    fieldID: fileName,
    filePath: fileName,
    destination: '',
    successCallback: 'fernlight.plugin.uploadLogSuccess',
    failureCallback: 'fernlight.plugin.uploadLogFailure',
  });
}

function appendLog(text: string): void {
  fernlight.data.logmessages = `${fernlight.data.logmessages ?? ''}${text} ~ `;
}

publish(fernlight.plugin, {
  getFileFromServer: (request: Fields): void => download('fernlightFilePushServiceWS', 'N', request),
  downloadFile: (request: Fields): void => download('fernlightFilePushService', 'Y', request),
  uploadLog,
  uploadLogSuccess: (): void => {
    askContainer('deleteLogFile');
  },
  uploadLogFailure: (): void => {},
  appendLog,
});
