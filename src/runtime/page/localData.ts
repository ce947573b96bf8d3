import { fernlight, publish } from '../namespace.ts';

/** Paints the screen from a data file that comes with the app. */
function loadJsonData(fileName: string): void {
  const { data, server, util } = fernlight;
  const text = util.getFile(`${data.dataJsonFilePath}${fileName}.json`);
  if (!text) return;
  server.storeResponse(JSON.parse(text));
  server.loadResponse('');
}

const util = { loadJsonData };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
