import { fromBase64 } from '../base64.ts';
import { runHook } from '../hooks.ts';
import { listedScripts } from '../loader/scripts.ts';
import { fernlight, publish } from '../namespace.ts';
import { sendOwn } from '../server/send.ts';
import { retrieve } from '../store.ts';
import { cleanMarkup } from './cleanMarkup.ts';

const service = 'fernlightOTAFileDownloadReq';

/** Asks the bank for a page that the app lacks: its text, or null. */
async function getDownloadFile(fileName: string): Promise<string | null> {
  const { app } = fernlight;
  const page = runHook(app, 'preDownloadFile') ? await askForPage(fileName) : null;
  runHook(app, 'postDownloadFile');
  if (page === null) return null;
  const safePage = await withOwnScripts(page);
  savePage(fileName, safePage);
  return safePage;
}

/** Saves the page for the next time. If that fails, the bank is asked again. */
function savePage(fileName: string, fileContent: string): void {
  fernlight.plugin.fileCreate({
    fileName,
    filePath: 'screens',
    fileContent,
    successCallback: 'fernlight.util.fileSaveSuccess',
    failureCallback: 'fernlight.util.fileSaveFailure',
  });
}

function askForPage(fileName: string): Promise<string | null> {
  const { plugin } = fernlight;
  const request = {
    appId: plugin.appId(),
    appVersion: plugin.getAppversion(),
    os: retrieve('PLUGIN.DEVICETYPE'),
    fileName,
    filepath: fileName,
  };
  return new Promise((resolve) => {
    sendOwn({
      service,
      screenId: 'login',
      name: service,
      reply: `${service}_Res`,
      callId: 'SERVERCALL',
      header: { preLogin: 'true', userId: 'SYSTEM', async: 'false' },
      body: { [service]: request },
      answered: ({ status, body }) => {
        const answer = status === 'success' ? body.fernlightOTAFileDownloadResponse : undefined;
        const isAsked = answer?.fileName === fileName;
        resolve(isAsked ? new TextDecoder().decode(fromBase64(answer.file)) : null);
      },
    });
  });
}

/** A page that comes over the air runs only the app's own scripts. */
async function withOwnScripts(page: string): Promise<string> {
  return `${await cleanMarkup(page)}<script>loader.jsfiles = ${JSON.stringify(listedScripts(page))};</script>`;
}

const util = { getDownloadFile, fileSaveSuccess: (): void => {}, fileSaveFailure: (): void => {} };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
