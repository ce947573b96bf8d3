import type { CardControl, DebitCard } from '../../../bank/cards.ts';
import type { Promotion } from '../../../bank/promotions.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { whenChanged } from '../../../shell/records.ts';
import { returnTo } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ debitCardManagement: {} }) });
whenChanged('cards', () =>
  Object.assign(cardState(), { dbcDetails: undefined, cardControlObject: undefined }),
);
// A change sends the whole record back, so it must be what the bank has.
whenChanged('cardControl', () => Object.assign(cardState(), { cardControlObject: undefined }));

/** What the card service has told. It belongs to the session. */
interface CardState {
  dbcDetails: DebitCard[];
  /** The card that every request is about, and its place in the list. */
  currentDBCObject: DebitCard;
  cardIndex: number;
  /** What the customer is known by at the service, and the key that he has there. */
  cid: string;
  DBC_publickey: string;
  uniqueTxnId: string;
  /** The control record that was fetched last, and the card that it was fetched for. */
  cardControlObject: CardControl;
  controlledCard: DebitCard;
  /** What the bank has to offer beside the cards. */
  offers: Promotion[];
}

export function cardState(): Partial<CardState> {
  return Qzr.debitCardManagement;
}

export function currentCard(): DebitCard | undefined {
  return cardState().currentDBCObject;
}

/** The control record of the card in front; nothing when it has yet to be fetched. */
export function currentControl(): CardControl | undefined {
  const { cardControlObject, controlledCard, currentDBCObject } = cardState();
  return controlledCard === currentDBCObject ? cardControlObject : undefined;
}

export function chooseCard(index: number): void {
  const state = cardState();
  state.currentDBCObject = state.dbcDetails?.[index];
  state.cardIndex = index;
}

export const lastFour = ({ mcn = '' }: DebitCard): string => mcn.slice(-4);

export const isVirtual = ({ variant }: DebitCard): boolean => variant === 'Virtual card';

/** The service has nothing to say of a card that has no token yet. */
export function hasControl(card: DebitCard | undefined): boolean {
  return Boolean(card?.enid) || card?.stat !== '02';
}

/** What the management of the debit cards starts with, and leaves behind. */
function clearDBCDetails(): void {
  Qzr.debitCardManagement = {};
}

function navigateToDCM(): void {
  returnTo('DebitCardMenu');
}

function navigateToDCM_ContolConf(): void {
  returnTo('DBC_ControlConfiguration');
}

/** Without the cards there is nothing to do on their menu; other screens stay. */
function navigateToHomeFromDCM(): void {
  if (fernlight.data.scrid === 'DebitCardMenu') returnTo('LandingPage');
}

const common = { clearDBCDetails, navigateToDCM, navigateToDCM_ContolConf, navigateToHomeFromDCM };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface Common extends Published {}
}
