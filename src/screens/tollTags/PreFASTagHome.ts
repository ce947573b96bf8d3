import { isPageCovered } from '../../shell/navigation/page.ts';
import { preFASTagHome } from './entries.ts';

export * from './home.ts';
export { showTagHome as load_PreFASTagHome } from './home.ts';

/** Asks before the customer leaves the toll tags, even while they wait for an answer. */
export function backPressed(): void {
  if (!isPageCovered()) void preFASTagHome();
}
