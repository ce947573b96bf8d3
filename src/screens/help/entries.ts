import { fetchManual, fetchPaperStatements } from '../../bank/paperStatements.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { offerActions } from '../../shell/navigation.ts';
import { openScreen } from '../../shell/screens.ts';
import { endOfPaper, manual } from '../alerts/shared/screens.ts';

async function userManualpdfDownload(): Promise<void> {
  reportTap('user_manual');
  const reply = await callBank(fetchManual, { type: 'init' });
  if (reply) manual.open(reply.UserManualDetails ?? []);
}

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
    given: ({ response }) => response,
  });
}

offerActions({ AlertDeRegistration: () => openScreen('AlertDeRegistration') });
publish(fernlight.app, { userManualpdfDownload });
publish(fernlight.app, { SerReq: { DeregisterPhysicalStatement } });
