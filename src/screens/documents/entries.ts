/*
 * Publishes two ways into the document screens, one for the user manual and one for stopping paper
 * statements. Each fetches its data first and keeps it in a global place, where the opened screen
 * can read it.
 */
import { fetchManual, fetchPaperStatements, type ManualRecord } from '../../bank/documents.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { openScreen } from '../../shell/screens.ts';
import { belongsTo } from '../../shell/session/owners.ts';

belongsTo('customer', { globals: () => ({ UserManualDetails: [] }) });

declare global {
  var UserManualDetails: ManualRecord[];
}

async function userManualpdfDownload(): Promise<void> {
  reportTap('user_manual');
  const reply = await callBank(fetchManual, { type: 'init' }, { paint: true });
  if (!reply) return;
  // The global is set before the screen opens, and a reply without a list still leaves an array
  // there.
  globalThis.UserManualDetails = reply.UserManualDetails ?? [];
  openScreen('UserManual');
}

/** Fetches the accounts whose statements come by post. */
function DeregisterPhysicalStatement(): Promise<void> {
  return openService({
    service: fetchPaperStatements,
    // Built by a function, so the app version is read when the body is asked for, not when this
    // module loads.
    body: () => ({
      DeRegistertionInitReq: {},
      srxfnxds: 'PXL_SXT_DXE_RXN',
      appVersion: fernlight.plugin.getAppversion(),
    }),
    options: { paint: true },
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
/**
 * Merges the published functions into the App interface, so that a function added to app is typed
 * there without a second declaration.
 */
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
