/*
 * Publishes the ways into the virtual cards on the app's namespace and offers the same entry as a
 * module. They all pass through one function, which asks the bank first and opens the screen only
 * on a reply.
 */
import { checkOpen } from '../../bank/virtualCard.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { offerModules } from '../../shell/availability/modules.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { type OpeningMode, virtualCards } from './shared/screens.ts';

/** Opens the virtual cards if the bank has them open now; with a mode, directly at one of their services. */
async function open(scr?: OpeningMode): Promise<void> {
  reportStep('virtual_db_click');
  const isOpen = await callBank(checkOpen, { Type: 'INIT' });
  if (isOpen) virtualCards.open({ scr });
}

function search(event: string, mode: OpeningMode): Promise<void> {
  reportStep(`${event}_virtual_debit_card_search_click`);
  return open(mode);
}

// The bare entries wrap open in a function, so an argument from their caller can't be taken for a
// mode.
publish(fernlight.app, {
  callInitVirtualDebitCard: () => open(),
  applyVirtualCard: () => search('apply', 'APPLY'),
  fetchVirtualCard: (mode: OpeningMode) => search('fetch', mode),
  dispatchDetails: () => search('dispatch', 'DISPATCH'),
});
offerModules({ VDBC: { open: () => open() } });
