/*
 * Asks the bank for the paper statements and opens the `endOfPaper` screen with the answer. The
 * function is published under `SerReq`, so callers can reach it by name through `fernlight.app`.
 */
import { fetchPaperStatements } from '../../bank/paperStatements.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { endOfPaper } from './shared/screens.ts';

/** Fetches the accounts whose statements come by post. */
export function DeregisterPhysicalStatement(): Promise<void> {
  return openService({
    service: fetchPaperStatements,
    body: () => ({
      DeRegistertionInitReq: {},
      srxfnxds: 'PXL_SXT_DXE_RXN',
      appVersion: fernlight.plugin.getAppversion(),
    }),
    screen: endOfPaper,
    // The screen gets just the `response` part, not the whole reply.
    given: ({ response }) => response,
  });
}

publish(fernlight.app, { SerReq: { DeregisterPhysicalStatement } });
