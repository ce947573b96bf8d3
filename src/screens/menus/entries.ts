import './shared/sideMenu.ts';
import { bank } from '../../appconfig/bank.ts';
import { askForCall, listAgencyAccounts } from '../../bank/hub.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { callBank } from '../../shell/callBank.ts';
import { callEnvelope } from '../../shell/envelope.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { ask, tell } from '../../shell/question.ts';
import { agencyPayments } from '../transfers/shared/screens.ts';

/** Asks the bank to call the customer, and shows its answer. */
async function callBackService(): Promise<void> {
  if (!(await ask('Would you like the bank to call you on your registered mobile number?'))) return;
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
  const title = 'CallBack Service';
  const noRecords = () => void tell('PLQ-ERROR', 'No information found.', { title });
  const reply = await callBank(askForCall, request, { noRecords });
  if (reply) await tell('PLQ-INFORMATION', reply.OMBRINMOBRES.Response, { title });
}

/** Opens the payments of government agencies that await the customer's approval. */
function callinitPRMSEPA(): Promise<void> {
  return openService({
    service: listAgencyAccounts,
    body: () => ({ DepositLoanInitReq: { Type: 'INIT' } }),
    refuse: ({ PFMSAuthorizationResp: { response } }) =>
      response?.CASAAccountArray?.length
        ? undefined
        : 'No eligible deposit accounts found. Kindly contact our Customer support (or) our nearest branch for further assistance.',
    screen: agencyPayments,
    given: ({ PFMSAuthorizationResp: { response } }) => response?.CASAAccountArray ?? [],
  });
}

/** The rates are on a page of the bank. */
function GoldLoanRateMenu(): void {
  showBankPage(bank.goldLoanRatesPage, 'Gold Loan Rate');
}

publish(fernlight.app, { callBackService, callinitPRMSEPA, GoldLoanRateMenu });
