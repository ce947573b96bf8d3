import { checkOpen, type VirtualCard } from '../../bank/virtualCard.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { offerModules } from '../../shell/availability.ts';
import { openScreen } from '../../shell/screens.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { askVirtualCard } from './shared/service.ts';

/** What the screen can open with instead of its menu. */
export type OpeningMode = 'APPLY' | 'VIEWVCARD_ICON' | 'PINVCARD_ICON' | 'CONVERTVCARD_ICON' | 'DISPATCH';

export interface CardEntry {
  scr?: OpeningMode;
  /** The card that the customer was about to convert. */
  toConvert?: VirtualCard;
}

/**
 * Opens the virtual cards if the bank has them open now; with a mode, directly at one of their services. Returns
 * whether they are open.
 */
async function open(scr?: OpeningMode): Promise<boolean> {
  reportStep('virtual_db_click');
  const isOpen = await askVirtualCard(checkOpen, { Type: 'INIT' });
  if (!isOpen) return false;
  Qzr.VirtualDBDetails = { scr } satisfies CardEntry;
  openScreen('VirtualDebitCard');
  return true;
}

function search(event: string, mode: OpeningMode): Promise<boolean> {
  reportStep(`${event}_virtual_debit_card_search_click`);
  return open(mode);
}

const app = {
  callInitVirtualDebitCard: () => open(),
  orderNewCard: () => open('APPLY'),
  applyVirtualCard: () => search('apply', 'APPLY'),
  fetchVirtualCard: (mode: OpeningMode) => search('fetch', mode),
  dispatchDetails: () => search('dispatch', 'DISPATCH'),
};
publish(fernlight.app, app);
offerModules({ VDBC: { open: () => void open() } });
belongsTo('customer', { members: () => ({ VirtualDBDetails: null }) });
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
