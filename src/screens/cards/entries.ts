import { cardServiceEmail } from '../../appconfig/bank/cards.ts';
import { keys } from '../../appconfig/keys.ts';
import { noData, registerCustomer } from '../../bank/cards.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { offerModules } from '../../shell/availability/modules.ts';
import { formatDateString } from '../../shell/formats/dates.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { newCardTransactionId } from './shared/cardService.ts';
import { keepCards, leaveCardMenu } from './shared/cards.ts';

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

/** Registers the customer with the card service, which answers with their cards, and opens the cards' menu. */
export async function openDebitCards(): Promise<void> {
  reportTap('debit_card');
  const Request = customer();
  if (!Request) {
    await tell(...noData);
    leaveCardMenu();
    return;
  }
  const uniqueTxnId = newCardTransactionId();
  const body = { DCMRequest: { TransactionId: uniqueTxnId, Request } };
  const reply = await callBank(registerCustomer, body, {
    noRecords: () =>
      tell('PLQ-INFORMATION', 'You have no debit card that can be managed here.').then(leaveCardMenu),
    afterFailure: leaveCardMenu,
  });
  if (!reply) return;
  const { Key: DBC_publickey, cid, DCMResponse } = reply;
  // Not before: a link may lead here from the settings of a card, which stay open if the bank refuses.
  keepCards({ uniqueTxnId, DBC_publickey, cid, dbcDetails: DCMResponse?.Response });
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

publish(fernlight.app, { invokeDCM: openDebitCards });
publish(fernlight.app.common, { dbc_RegistrationWrapper: openDebitCards });
