import { guarded } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';
import { retrieve, store } from '../store.ts';

/** Paints the screen from a data file that comes with the app. */
function loadJsonData(fileName: string): void {
  const { data, server, util } = fernlight;
  const text = util.getFile(`${data.dataJsonFilePath}${fileName}.json`);
  if (!text) return;
  server.storeResponse(JSON.parse(text));
  server.loadResponse('');
}

/** Paints a request or reply that the phone has kept. Without one, clears the traces of the last. */
function loadOfflineData(): void {
  const { iso, server, util } = fernlight;
  if (retrieve('SERVER.ISOFFLINECALL') === 'true') {
    guarded('stored reply', () => {
      const reply = JSON.parse(retrieve('SERVER.OFFLINEDATA') ?? '');
      const service = retrieve('SERVER.INTERFACEID') ?? '';
      if (util.getIfaceType(service) === 'ISO8583') iso.convertResponse(service, reply);
      server.storeResponse(reply);
      // Paints the whole screen, as the kept data may be of any service.
      server.loadResponse('');
    });
  } else store('SERVER.OFFLINEREFNO', '');
  store('SERVER.ISOFFLINECALL', 'false');
}

const util = { loadJsonData, loadOfflineData };
publish(fernlight.util, util);
type Published = typeof util;
declare module '../namespace.ts' {
  interface Util extends Published {}
}
