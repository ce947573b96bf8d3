import { fernlight, publish } from '../../runtime/namespace.ts';
import type { ServiceRules } from '../../runtime/server/request.ts';
import { copyJSONObject } from '../../runtime/values.ts';
import { dataName, definitionOf, ownerOf } from './definitions.ts';
import { convertToMultiRecord, correctRequest, correctResponse } from './names.ts';
import { keepExchange } from './offline/keep.ts';
import { loadOfflineData } from './offline/queue.ts';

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
  read({ name, reply }, body) {
    const definition = definitionOf(name);
    if (!definition) return;
    if (definition.servicetype === 'ISO8583') {
      fernlight.iso.convertResponse(reply, body);
      return;
    }
    correctResponse(reply, body);
    convertToMultiRecord(body);
  },
  answered: keepExchange,
  opened: loadOfflineData,
};
publish(fernlight.server, { rules });
