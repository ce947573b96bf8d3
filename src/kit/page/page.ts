import { fernlight, publish } from '../../runtime/namespace';

/** The header's back control does what the phone's back key does. */
function goBack(): void {
  globalThis.backPressed?.();
}

function goHome(): void {
  fernlight.app.gCommonHome();
}

const app = { goBack, goHome };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace' {
  interface App extends Published {}
}
