import { emptyPin } from '../../../kit/pinBoxes/pinBoxes.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';

const loginPinField = 'loginPin';

/** Clears the login PIN from the page. Every refused or failed login ends here. */
export function refreshLoginCredentials(): void {
  emptyPin(loginPinField);
}

publish(fernlight.app, { refreshLoginCredentials });
