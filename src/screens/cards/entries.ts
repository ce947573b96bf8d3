import { cardServiceEmail } from '../../appconfig/bank/cards.ts';
import { keys } from '../../appconfig/keys.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { reportTap } from '../../shell/analytics.ts';
import { offerModules } from '../../shell/availability.ts';
import { callBank } from '../../shell/callBank.ts';
import { tell, tellDone } from '../../shell/question.ts';
import { offerNewCard } from './newCard.ts';
import { cardRequest, noData, transactionId } from './shared/cardService.ts';
import { cardState, type DebitCard } from './shared/cards.ts';

/** Who the customer is, as the card service wants to know it. Nothing when some of it is missing. */
function customer(): object | undefined {
  const { custId: cid, custName: nm, mobNo, eMail } = Qzr.custDetails;
  const accno = Qzr.AccountList[0]?.Accountno;
  const { cardServiceId: id, cardServicePassword: statpwd } = keys;
  if (!cid || !statpwd || !accno || !nm || !mobNo) return undefined;
  const { DAT_BIRTH_CUST: born } = JSON.parse(retrieve('QZRUSERDTL') || '{}');
  return {
    ...(id && { id }),
    cid,
    statpwd,
    accno,
    nm,
    mno: `+${mobNo}`,
    eid: eMail || cardServiceEmail,
    ...(born && { dob: fernlight.app.common.formatDateString(born) }),
  };
}

interface Registration {
  Key?: string;
  cid?: string;
  DCMResponse?: { Response?: DebitCard[]; ErrorMessage?: string };
}

/** Makes the customer known to the card service, which answers with his cards, and opens their menu. */
async function dbc_RegistrationWrapper(): Promise<void> {
  const { common } = fernlight.app;
  reportTap('debit_card');
  common.clearDBCDetails();
  const Request = customer();
  if (!Request) {
    await tell(...noData);
    common.navigateToHomeFromDCM();
    return;
  }
  const body = { DCMRequest: { TransactionId: transactionId(), Request } };
  const reply = await callBank<Registration>('DBC_RegistrationWrapper', body, {
    failure: {
      otherCode: 'own text',
      withoutText: noData,
      otherStatus: ['PLQ-ERROR', 'Something went wrong.Please try again later.'],
    },
    afterFailure: common.navigateToHomeFromDCM,
  });
  if (!reply) return;
  const refusal = refusalOf(reply);
  if (refusal) {
    await tell('PLQ-ERROR', refusal);
    common.navigateToHomeFromDCM();
    return;
  }
  if (reply.DCMResponse?.Response?.length === 0) {
    if (!(await offerNewCard('You have no debit card that can be managed here.'))) {
      common.navigateToHomeFromDCM();
    }
    return;
  }
  const { Key: DBC_publickey, cid, DCMResponse } = reply;
  Object.assign(cardState(), { DBC_publickey, cid, dbcDetails: DCMResponse?.Response });
  // It fetches by itself what the card in front may be used for. Where the bank refuses that, the others are there.
  fernlight.util.launchScreen('DebitCardMenu', 9);
}

function refusalOf({ cid, DCMResponse }: Registration): string | undefined {
  const { Response: cards, ErrorMessage } = DCMResponse ?? {};
  // A refusal may come with an empty list, which doesn't mean that the customer has no cards.
  if (!cards?.length && ErrorMessage) return ErrorMessage;
  const refused = cards?.find(({ rc }) => rc !== '00');
  if (refused) return refused.desc || noData[1];
  if (cards && (cid || cards.length === 0)) return undefined;
  return cards || !DCMResponse ? 'List Card Details not found' : noData[1];
}

/** Takes the card in front out of the card service. Nothing offers this: it asks for neither a yes nor the MPIN. */
async function removeDBCard(): Promise<void> {
  const Request = cardRequest();
  if (!Request) return;
  const DCMRequest = { Request, custId: Qzr.custDetails.custId, TransactionId: transactionId() };
  const options = { callId: 'DBC_RemoveCardDetails', silent: true };
  const reply = await callBank('DBC_RemoveCardDetails_Req', { DCMRequest }, options);
  const said = reply?.twoFactorAuthRes?.DCMResponse?.Response?.desc;
  if (reply) await tellDone(said, 'The card has been removed.');
}

offerModules({
  CARDCONTROL: {
    event: ['card_control', 'card_control_click'],
    open: () => fernlight.app.launchcardControl(),
  },
});

const app = { invokeDCM: dbc_RegistrationWrapper };
const common = { dbc_RegistrationWrapper, removeDBCard };
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
