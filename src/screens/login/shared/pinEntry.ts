import { emptyPin } from '../../../kit/pinBoxes/pinBoxes.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';

const loginPinField = 'loginPin';

/** Clears the login PIN from the page. Every refused or failed login ends here. */
export function refreshLoginCredentials(): void {
  emptyPin(loginPinField);
}

/** Clears the login PIN everywhere. */
export function forgetPin(): void {
  globalThis.luserCredPass = '';
  refreshLoginCredentials();
}

publish(fernlight.app, { refreshLoginCredentials });
