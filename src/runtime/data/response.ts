import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';
import { isNull } from '../values.ts';
import type { DataRecord } from './tree.ts';

/*
 * Records for the open page, by their nodes: a data file of the app, a kept template, or the reply to a container.
 */

function storeResponse(records: DataRecord): void {
  fernlight.data.scrresp = records;
}

/** Puts them into the page's data, or only those with these names. */
export function putRecords(names = Object.keys(fernlight.data.scrresp)): void {
  const { app, data } = fernlight;
  if (runHook(app, 'preUpdateResponse')) {
    for (const name of names) {
      const node = data.scrresp[name];
      // The next search starts from the new records.
      delete data.scrdatabackup[name];
      const parent = data.scrmetadata.nodesmap[name]?.parent;
      const record = isNull(parent)
        ? null
        : data.getDataPointer(parent, data.scrmetadata.nodesmap[parent].currrec);
      (record ?? data.scrdata)[name] = node;
    }
  }
  runHook(app, 'postUpdateResponse');
}

/** Shows them in what belongs to an interface, or in the whole page. */
function loadResponse(interfaceId: string): void {
  const { app, data } = fernlight;
  putRecords();
  if (runHook(app, 'preLoadData')) data.loadData(interfaceId);
  runHook(app, 'postLoadData');
}

const server = {
  storeResponse,
  // Containers may hand over the reply, but what is kept counts.
  updateResponse: (): void => putRecords(),
  loadResponse,
};
publish(fernlight.server, server);
declare module '../namespace.ts' {
  interface Server extends Published<typeof server> {}
}
