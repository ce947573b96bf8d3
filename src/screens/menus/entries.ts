import { bank } from '../../appconfig/bank.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { callBank } from '../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/envelope.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { ask, tell } from '../../shell/question.ts';

/** Asks the bank to call the customer, and shows what it says to that. */
async function callBackService(): Promise<void> {
  if (!(await ask('Shall the bank call you on your registered mobile number?'))) return;
  const request = callEnvelope('0008', {
    CustID: Qzr.custDetails.custId,
    AcctNo: null,
    MobileNo: null,
    BranchCode: null,
    Trandate: null,
    SequenceNo: null,
    Tranamt: null,
    Claimamt: null,
    Option: '8',
    Module: '1',
    Description: 'test FROM DC',
  });
  const reply = await callBank('CallBackService_Req', request, { callId: 'CallBackService' });
  if (!reply) return;
  const answer = openEnvelope(reply);
  const title = 'CallBack Service';
  if (answer) await tell('PLQ-INFORMATION', answer, { title });
  else await tell('PLQ-ERROR', 'No information found.', { title });
}

/** The payments of government agencies that wait for the customer's word. */
function callinitPRMSEPA(): Promise<void> {
  return openService({
    service: 'PFMSEPAInitValidator',
    body: () => ({ DepositLoanInitReq: { Type: 'INIT' } }),
    options: {
      callId: '',
      paint: true,
      result: { node: 'PFMSAuthorizationResp' },
      failure: { otherStatus: ['QZR-LOGIN-TECH'] },
    },
    refuse: ({ response }) =>
      response?.CASAAccountArray?.length > 0
        ? undefined
        : 'No eligible deposit accounts found. Kindly contact our Customer support (or) our nearest branch for further assistance.',
    keep: ({ response: { CASAAccountArray } }) => {
      Qzr.PFMSEPAAcc_List = { AccountObj: { CASAAccountArray } };
    },
    screen: 'PFMSEPA_AuthorizePayment',
  });
}

/** The bank keeps the rates on a page of its own. */
function GoldLoanRateMenu(): void {
  showBankPage(bank.goldLoanRatesPage, 'Gold Loan Rate');
}

publish(fernlight.app, { callBackService, callinitPRMSEPA, GoldLoanRateMenu });
