import { cardServiceEmail } from '../../appconfig/bank/cards.ts';
import { keys } from '../../appconfig/keys.ts';
import { type DebitCard, noData, registerCustomer } from '../../bank/cards.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { offerModules } from '../../shell/availability/modules.ts';
import { formatDateString } from '../../shell/formats/dates.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { newCardTransactionId } from './shared/cardService.ts';
import { chooseCard, currentCard, keepCards, lastFour, leaveCardMenu } from './shared/cards.ts';

/** The customer's details for the card service. Undefined if some are missing. */
function customer(): object | undefined {
  const { custId: cid, custName: nm, mobNo, eMail, DateofBirth: born } = Qzr.custDetails;
  const accno = Qzr.AccountList[0]?.Accountno;
  const { cardServiceId: id, cardServicePassword: statpwd } = keys;
  if (!cid || !statpwd || !accno || !nm || !mobNo) return undefined;
  return {
    ...(id && { id }),
    cid,
    statpwd,
    accno,
    nm,
    mno: `+${mobNo}`,
    eid: eMail || cardServiceEmail,
    ...(born && { dob: formatDateString(born) }),
  };
}

/** Tells customers that they have no card, and offers a new one. Returns whether they went to order it. */
async function offerNewCard(text: string): Promise<boolean> {
  const isWanted = await ask(`${text} Would you like a new one?`, { yes: 'New card', no: 'Not now' });
  return isWanted && fernlight.app.orderNewCard();
}

/**
 * Registers the customer with the card service, which answers with their cards, and opens the cards' menu. A customer
 * who has just blocked a card for good is offered another once it is gone.
 */
export async function renewDebitCards(blocked?: DebitCard): Promise<void> {
  reportTap('debit_card');
  const inFront = currentCard()?.mcn;
  const Request = customer();
  if (!Request) {
    await tell(...noData);
    leaveCardMenu();
    return;
  }
  const uniqueTxnId = newCardTransactionId();
  const body = { DCMRequest: { TransactionId: uniqueTxnId, Request } };
  const leave = leaveCardMenu;
  const reply = await callBank(registerCustomer, body, {
    noRecords: () =>
      void offerNewCard('You have no debit card that can be managed here.').then((gone) => gone || leave()),
    afterFailure: leave,
  });
  if (!reply) return;
  const { Key: DBC_publickey, cid, DCMResponse } = reply;
  const cards = DCMResponse?.Response;
  const isGone = blocked && !cards?.some(({ enid }) => enid === blocked.enid);
  if (isGone && (await offerNewCard(`Your card ending ${lastFour(blocked)} is no longer in use.`))) return;
  // Not before: a link may lead here from the settings of a card, which stay open if the bank refuses. And a customer
  // who returns from ordering a card finds it among those that the menu then fetches.
  keepCards({ uniqueTxnId, DBC_publickey, cid, dbcDetails: cards });
  // A customer who has just set up a new card continues with that one.
  if (inFront) chooseCard(Math.max(0, cards?.findIndex(({ mcn }) => mcn === inFront) ?? 0));
  // The menu itself fetches what the selected card may be used for. If the bank refuses that, the other cards are still
  // there.
  openScreen('DebitCardMenu');
}

offerModules({
  CARDCONTROL: {
    event: ['card_control', 'card_control_click'],
    open: () => fernlight.app.launchcardControl(),
  },
});

export const openDebitCards = (): Promise<void> => renewDebitCards();
publish(fernlight.app, { invokeDCM: openDebitCards });
publish(fernlight.app.common, { dbc_RegistrationWrapper: openDebitCards });
