import type { CardControl, DebitCard } from '../../../bank/cards.ts';
import type { Promotion } from '../../../bank/promotions.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { openScreen, returnTo } from '../../../shell/navigation/screens.ts';
import { whenChanged } from '../../../shell/requests/records.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('customer', { forget: forgetCards });
whenChanged('cards', () => {
  cardState().dbcDetails = undefined;
  cardState().controls = undefined;
});
// A change sends the whole record back, so it must match the bank's.
whenChanged('cardControl', () => {
  cardState().controls = undefined;
});

/** The card service's answers. They belong to the session. */
interface CardState {
  dbcDetails: DebitCard[];
  /** The card that every request is about, and its place in the list. */
  currentDBCObject: DebitCard;
  cardIndex: number;
  /** The customer's ID at the service, and their key there. */
  cid: string;
  DBC_publickey: string;
  uniqueTxnId: string;
  /** What each card may be used for, as far as it is fetched. Undefined if the bank's answer was lost. */
  controls: Map<DebitCard | undefined, CardControl | undefined>;
  offers: Promotion[];
}

let state: Partial<CardState> = {};

export const cardState = (): Partial<CardState> => state;

/** Replaces all earlier answers. */
export function keepCards(answers: Partial<CardState>): void {
  state = answers;
}

export function currentCard(): DebitCard | undefined {
  return cardState().currentDBCObject;
}

/** The control record of the selected card; undefined until it is fetched. */
export const currentControl = (): CardControl | undefined => cardState().controls?.get(currentCard());

export function chooseCard(index: number): void {
  const state = cardState();
  state.currentDBCObject = state.dbcDetails?.[index];
  state.cardIndex = index;
}

export const lastFour = ({ mcn = '' }: DebitCard): string => mcn.slice(-4);

/** In state "02", only the PIN of the selected card can be set. */
export const hasOnlyPin = (): boolean => currentCard()?.stat === '02';

export const isVirtual = ({ variant }: DebitCard): boolean => variant === 'Virtual card';

/** Clears the state of the debit cards' screens once they close. */
export function forgetCards(): void {
  keepCards({});
}

export function openForCard(screen: ScreenId, event: string): void {
  reportTap(event);
  openScreen(screen);
}

export function returnToCardMenu(): void {
  returnTo('DebitCardMenu');
}

export function returnToCardSettings(): void {
  returnTo('DBC_ControlConfiguration');
}

/** Without cards, their menu is useless; other screens stay open. */
export function leaveCardMenu(): void {
  if (fernlight.data.scrid === 'DebitCardMenu') returnTo('LandingPage');
}
