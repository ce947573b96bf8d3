import { guarded } from '../hooks';
import { fernlight, publish } from '../namespace';
import { retrieve, store } from '../store';

/** Paints the screen from a data file that comes with the app. */
function loadJsonData(fileName: string): void {
  const { data, server, util } = fernlight;
  const text = util.getFile(`${data.dataJsonFilePath}${fileName}.json`);
  if (!text) return;
  server.storeResponse(JSON.parse(text));
  server.loadResponse('');
}

/** Paints a reply that was stored while the phone had no network. Without one, clears the traces of the last. */
function loadOfflineData(): void {
  const { server } = fernlight;
  if (retrieve('SERVER.ISOFFLINECALL') === 'true') {
    guarded('stored reply', () => {
      server.storeResponse(JSON.parse(retrieve('SERVER.OFFLINEDATA')));
      server.loadResponse(retrieve('SERVER.INTERFACEID'));
    });
  } else store('SERVER.OFFLINEREFNO', '');
  store('SERVER.ISOFFLINECALL', 'false');
}

const util = { loadJsonData, loadOfflineData };
publish(fernlight.util, util);
type Published = typeof util;
declare module '../namespace' {
  interface Util extends Published {}
}
