import { fernlight, publish } from '../runtime/namespace.ts';
import { getHeader } from '../runtime/server/request.ts';
import { isNull } from '../runtime/values.ts';
import type { Fields } from './checks.ts';
import { askContainer, callContainer } from './container.ts';

/** Whether a transfer belongs to the customer's session. */
type InSession = 'Y' | 'N';

/** The file is named by its path, or by the element of the page that holds the path. */
export const uploadFields =
  (isSession: InSession) =>
  ({ filePath, fieldID }: Fields): Fields => ({
    fieldID: isNull(filePath) ? fernlight.data.getElemValue(fieldID) : filePath,
    isSession,
  });

export const uploadHeader = (interfaceId: string) => (): string =>
  JSON.stringify(getHeader(interfaceId, fernlight.data.scrid));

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
declare module '../runtime/namespace.ts' {
  interface Data {
    logmessages?: string;
  }
}
