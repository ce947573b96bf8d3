import { fernlight } from '../../runtime/namespace.ts';

export * from './home.ts';
export { showTagHome as PreFASTagHome_Shown } from './home.ts';

/** Asks before the customer leaves the toll tags, even while they wait for an answer. */
export function backPressed(): void {
  const { app } = fernlight;
  if (!app.checkModal()) void app.common.preFASTagHome();
}
