import { fernlight } from '../../runtime/namespace.ts';
import type { ServerCallback } from '../../runtime/server/request.ts';

const noSession = 'A valid session does not exist...';

/** Whether the bank still knows the session. Nothing when it doesn't say: a lost answer throws nobody out. */
export function isKnownToBank(): Promise<boolean | undefined> {
  const service = 'UPISessionCheck';
  return new Promise((resolve) => {
    const answered: ServerCallback = (...[, , status, errors]) => {
      if (status === 'success') resolve(true);
      else resolve(errors[0]?.errorMessage === noSession ? false : undefined);
    };
    answered.unsent = () => resolve(undefined);
    fernlight.server.callServer(service, service, 'N', '{}', 'N', service, true, answered);
  });
}
