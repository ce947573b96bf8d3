import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { askManual } from './shared/manual.ts';

async function userManualpdfDownload(): Promise<void> {
  reportTap('user_manual');
  const reply = await askManual({ type: 'init' });
  if (!reply) return;
  globalThis.UserManualDetails = reply.UserManualDetails ?? [];
  fernlight.util.launchScreen('UserManual', 9);
}

/** Fetches the accounts whose statements come by post. */
function DeregisterPhysicalStatement(): Promise<void> {
  return openService({
    service: 'PostLoginWorkflowWrapper',
    body: () => ({
      DeRegistertionInitReq: {},
      srxfnxds: 'PXL_SXT_DXE_RXN',
      appVersion: fernlight.plugin.getAppversion(),
    }),
    options: { callId: '', paint: true, result: { otherCode: 'error' } },
    keep({ response }) {
      Qzr.PhysicalStatementDeRegister = response;
    },
    screen: 'PhysicalStatmentDeregister',
  });
}

const app = { userManualpdfDownload };
publish(fernlight.app, app);
publish(fernlight.app, { SerReq: { DeregisterPhysicalStatement } });
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
