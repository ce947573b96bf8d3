import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { callBank, type Notice } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';

/** Who declares that no tax is due on his interest, as the bank knows him. */
export interface Assessee {
  nameOfAssessee: string;
  panOfAssessee: string;
  dateofBirth: string;
  status: string;
  currentFinYear: string;
  residentialStatus: string;
  emailId: string;
  commAddress: string;
  BranchCode: string;
}

function openTaxForm(event?: [screen: string, event: string]): Promise<void> {
  return openService({
    event,
    service: 'PostLoginWorkflowWrapper',
    body: () => ({
      form15GHServiceReq: { Type: 'INIT' },
      srxfnxds: 'NCN_3B0_AFC_DZB',
      appVersion: fernlight.plugin.getAppversion(),
    }),
    options: { callId: '', paint: true, result: { node: 'form15GHServiceRes' } },
    needs: 'response',
    keep({ response }) {
      Qzr.form15GH = response;
      if (event) reportStep('deposit_opened_successfully', 'submit_form_15g-h');
    },
    screen: 'Form15GH',
  });
}

/** The tax on a year's interest. What isn't known is left out. */
export interface TaxDetails {
  projectedIncome?: string;
  totalTaxDeducted?: string;
  totalInterestEarned?: string;
  taxRefunded?: string;
  waivedInterest?: string;
  savingsInterestEarned?: string;
  exectime?: string;
  ErrorMessage?: string;
}

/** What the bank answers about the tax of a year; `year` is how the customer calls it. */
export async function askTax(service: string, body: object, node: string | undefined, year: string) {
  const options = { result: { node, done: ['0', '1'] }, failure: { otherStatus: technical } };
  const answer = await callBank(service, body, { callId: '', paint: true, ...options });
  if (!answer) return undefined;
  const { statusCode, response, errorCode, errorMessage } = answer;
  // One service answers a list, the other one a record.
  const [said]: TaxDetails[] = [response].flat();
  if (statusCode === '0' && said) return answer;
  const text = said?.ErrorMessage;
  if (errorCode === 'VYL-ACTIONS-ERR') await tell('PLQ-ERROR', errorMessage);
  else if (text?.includes('Invalid')) {
    await tell('PLQ-ERROR', `No records to display for the ${year} financial year`);
  } else if (errorMessage || text) await tell('PLQ-INFORMATION', text || errorMessage);
  else await tell(...technical);
  return undefined;
}

const technical: Notice = ['QZR-LOGIN-TECH'];

async function callTDSInquiry(): Promise<void> {
  reportTap('tds_inquiry');
  const answer = await askTax('TDSInitValidator', { TDSInitReq: {} }, 'TDSInitRes', 'current');
  if (!answer) return;
  const { response, FinancialYear: Financialyear, CurrentFinYear, paramvalue, Note } = answer;
  Qzr.TDSDetails = { response, Financialyear, CurrentFinYear, paramvalue, Note };
  fernlight.util.launchScreen('TDS_Inquiry', 9);
}

publish(fernlight.app, {
  DepositMenu: { callForm15GH: () => openTaxForm(['form_15_gh', 'form_15_gh_click']), callTDSInquiry },
  SerReq: { SRcheckAuthForm15GH: () => openTaxForm() },
});
