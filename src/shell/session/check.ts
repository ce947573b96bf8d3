import { fernlight } from '../../runtime/namespace.ts';
import type { ServerCallback, ServerError } from '../../runtime/server/request.ts';

/** The bank's systems say in two ways that a session has ended. */
const isGone = ({ errorCode, errorMessage }: ServerError): boolean =>
  errorCode === 'VYL-SMS-EX-003' || errorMessage === 'A valid session does not exist...';

/** Whether the bank still knows the session. Undefined if it doesn't say: a lost answer logs nobody out. */
export function isKnownToBank(): Promise<boolean | undefined> {
  const service = 'UPISessionCheck';
  return new Promise((resolve) => {
    const answered: ServerCallback = (...[, , status, errors]) => {
      if (status === 'success') resolve(true);
      else resolve(errors.some(isGone) ? false : undefined);
    };
    answered.unsent = () => resolve(undefined);
    fernlight.server.callServer(service, service, 'N', '{}', 'N', service, true, answered);
  });
}
