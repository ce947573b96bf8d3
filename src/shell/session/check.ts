import { loader } from '../../runtime/namespace.ts';
import type { ServerError } from '../../runtime/server/request.ts';
import { sendRequest } from '../../runtime/server/send.ts';

/** The bank's systems say in two ways that a session has ended. */
const isGone = ({ errorCode, errorMessage }: ServerError): boolean =>
  errorCode === 'VYL-SMS-EX-003' || errorMessage === 'A valid session does not exist...';

/** Whether the bank still knows the session. Undefined if it doesn't say: a lost answer logs nobody out. */
export function isKnownToBank(): Promise<boolean | undefined> {
  loader.startLoader();
  return new Promise((resolve) => {
    sendRequest({
      name: 'UPISessionCheck',
      body: {},
      answered: ({ status, errors }) =>
        resolve(status === 'success' || (errors.some(isGone) ? false : undefined)),
      unsent: () => resolve(undefined),
    });
  });
}
