import { fernlight, publishGlobals } from './namespace.ts';

declare global {
  /** The first screen is ready, so the splash screen may go. */
  var hideSplash: boolean;
}
publishGlobals({ hideSplash: false });

/** The customer can see the app and act. */
export function revealApp(): void {
  globalThis.hideSplash = true;
  fernlight.plugin.hideSplash();
}
