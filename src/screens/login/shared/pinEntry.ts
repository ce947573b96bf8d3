import { emptyPin } from '../../../kit/pinBoxes/pinBoxes.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';

const loginPinField = 'loginPin';

/** Clears the login PIN from the page. Every refused or failed login ends here. */
export function emptyLoginPin(): void {
  emptyPin(loginPinField);
}

publish(fernlight.app, { refreshLoginCredentials: emptyLoginPin });
