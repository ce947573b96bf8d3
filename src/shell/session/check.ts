import { fernlight } from '../../runtime/namespace.ts';

const noSession = 'A valid session does not exist...';

/** Whether the bank still knows the session. Nothing when it doesn't say: a lost answer throws nobody out. */
export function isKnownToBank(): Promise<boolean | undefined> {
  const service = 'UPISessionCheck';
  return new Promise((resolve) => {
    fernlight.server.callServer(
      service,
      service,
      'N',
      '{}',
      'N',
      service,
      true,
      (...[, , status, errors]) => {
        if (status === 'success') resolve(true);
        else resolve(errors[0]?.errorMessage === noSession ? false : undefined);
      },
    );
  });
}
