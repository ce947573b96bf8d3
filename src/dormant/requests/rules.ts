import { fernlight, publish } from '../../runtime/namespace.ts';
import type { ServiceRules } from '../../runtime/server/request.ts';
import { copyJSONObject } from '../../runtime/values.ts';
import { dataName, definitionOf } from './definitions.ts';
import { convertToMultiRecord, correctRequest, correctResponse } from './names.ts';
import { keepExchange } from './offline/keep.ts';

/** Only services that `src/appconfig/interfaces.ts` names have rules. All others stay plain. */
const rules: ServiceRules = {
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
};
publish(fernlight.server, { rules });
