import { showIf } from '../../../runtime/page/visibility.ts';

/** What the bank says about a choice is there for this choice only, and the form goes on with it. */
export function showFetched(isFetched: boolean): void {
  showIf(isFetched, 'fetched');
  showIf(isFetched, 'goOn');
  showIf(!isFetched, 'fetch');
}
