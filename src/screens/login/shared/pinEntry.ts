import { emptyPin } from '../../../kit/pinBoxes/pinBoxes.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';

/** The field with the login PIN. */
const loginPinField = 'loginPin';

/** Leaves no login PIN in the page. Every refused or failed login ends here. */
export function refreshLoginCredentials(): void {
  emptyPin(loginPinField);
}

/** Leaves no login PIN anywhere. */
export function forgetPin(): void {
  globalThis.luserCredPass = '';
  fernlight.app.refreshLoginCredentials();
}

const app = { refreshLoginCredentials };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace.ts' {
  interface App extends Published {}
}
