import { fernlight, publish } from '../../runtime/namespace.ts';
import type { BankRequest, ServiceRules } from '../../runtime/server/request.ts';
import { copyJSONObject } from '../../runtime/values.ts';
import { dataName, definitionOf, ownerOf } from './definitions.ts';
import { convertToMultiRecord, correctRequest, correctResponse } from './names.ts';
import { keepExchange } from './offline/keep.ts';
import { loadOfflineData } from './offline/queue.ts';
import { keepReply, showReply } from './page.ts';

/** Only services that `src/appconfig/interfaces.ts` names have rules. All others stay plain. */
const rules: ServiceRules = {
  ownerOf,
  dateFormat(node) {
    const { interfacesmap, scrmetadata } = fernlight.data;
    return interfacesmap[scrmetadata.nodesmap[node]?.ifaceid]?.dateformat;
  },
  bodyFor(name, body) {
    if (!definitionOf(name)) return body;
    // The screen's own data keeps its names.
    const request = copyJSONObject(body);
    correctRequest(dataName(name), request);
    return request;
  },
  read(request, body) {
    // Some services answer a plain list. It has no nodes to name or to show.
    if (Array.isArray(body)) return;
    giveNames(request, body);
    showReply(request);
  },
  answered(request, answer) {
    keepReply(request, answer);
    keepExchange(request, answer);
  },
  opened: loadOfflineData,
};

function giveNames({ name, reply, page }: BankRequest, body: object): void {
  const definition = definitionOf(name);
  // The app reads plain replies as they are. A container's page also shows a single record as a list.
  if (!definition && !page) return;
  if (definition?.servicetype === 'ISO8583') {
    fernlight.iso.convertResponse(reply, body);
    return;
  }
  correctResponse(reply, body);
  convertToMultiRecord(body);
}

publish(fernlight.server, { rules });
