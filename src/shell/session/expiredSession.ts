import { fernlight, publish } from '../../runtime/namespace.ts';
import { isIOS } from '../device.ts';
import { endLongSession } from './longSession.ts';

/** The bank no longer knows the session, and the customer has read so. */
function sessionTimeoutCallback(): void {
  endLongSession();
  fernlight.app.timeoutlaunchscreen();
  if (!isIOS()) fernlight.app.stopidletimeout();
}

const server = { sessionTimeoutCallback };
publish(fernlight.server, server);
type Published = typeof server;
declare module '../../runtime/namespace.ts' {
  interface Server extends Published {}
}
