import { fernlight } from '../../runtime/namespace';

export * from './home';
export { showTagHome as PreFASTagHome_Shown } from './home';

/** Asks before the customer leaves the toll tags, also while he waits for an answer. */
export function backPressed(): void {
  const { app } = fernlight;
  if (!app.checkModal()) void app.common.preFASTagHome();
}
