import { fernlight, publish } from '../runtime/namespace';
import { isIOS } from './device';
import { endLongSession } from './longSession';

/** The bank no longer knows the session, and the customer has read so. */
function sessionTimeoutCallback(): void {
  endLongSession();
  fernlight.app.timeoutlaunchscreen();
  if (!isIOS()) fernlight.app.stopidletimeout();
}

const server = { sessionTimeoutCallback };
publish(fernlight.server, server);
type Published = typeof server;
declare module '../runtime/namespace' {
  interface Server extends Published {}
}
