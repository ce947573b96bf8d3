import { checkOpen } from '../../bank/virtualCard.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { offerModules } from '../../shell/availability/modules.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { type OpeningMode, virtualCards } from './shared/screens.ts';

/**
 * Opens the virtual cards if the bank has them open now; with a mode, directly at one of their services. Returns
 * whether they are open.
 */
async function open(scr?: OpeningMode): Promise<boolean> {
  reportStep('virtual_db_click');
  const isOpen = await callBank(checkOpen, { Type: 'INIT' });
  if (!isOpen) return false;
  virtualCards.open({ scr });
  return true;
}

function search(event: string, mode: OpeningMode): Promise<boolean> {
  reportStep(`${event}_virtual_debit_card_search_click`);
  return open(mode);
}

export const orderNewCard = (): Promise<boolean> => open('APPLY');

publish(fernlight.app, {
  callInitVirtualDebitCard: () => open(),
  orderNewCard,
  applyVirtualCard: () => search('apply', 'APPLY'),
  fetchVirtualCard: (mode: OpeningMode) => search('fetch', mode),
  dispatchDetails: () => search('dispatch', 'DISPATCH'),
});
offerModules({ VDBC: { open: () => void open() } });
