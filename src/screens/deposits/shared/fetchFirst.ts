import { showIf } from '../../../runtime/page/visibility.ts';

/** The bank's answer applies only to the current choice. Once it is there, the form can continue. */
export function showFetched(isFetched: boolean): void {
  showIf(isFetched, 'fetched', 'goOn');
  showIf(!isFetched, 'fetch');
}
