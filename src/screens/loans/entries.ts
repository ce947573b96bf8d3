/*
 * Publishes two ways into loans: paying into an existing one, and taking a pre-approved one on a
 * partner's page. The payment first asks the bank for its terms and opens the app's own screen
 * only if they allow it. The pre-approved loan keeps the bank's reply in page, opens the address
 * from it, and later needs its reference number to pass the partner page's report back to the
 * bank.
 */
import { fetchPaymentTerms, type LoanPage, openLoans, reportFromLoans } from '../../bank/loans.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { notAllowed } from '../../shell/accounts/debit.ts';
import { reportTap } from '../../shell/analytics.ts';
import { isIOS } from '../../shell/device/device.ts';
import { openPartnerPage, relayReport } from '../../shell/partners/openPage.ts';
import { actionsOf, type PageReport, relay, start, switches } from '../../shell/partners/pageReports.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { loanPayment } from './shared/screens.ts';

/** Opens the payment into a loan. If the customer tapped a loan, it opens only if that loan can be paid. */
const callInitLoanPayment = (loan = ''): Promise<void> =>
  openService({
    event: ['loan_payment', 'loan_payment_click'],
    service: fetchPaymentTerms,
    body: () => ({ loanPymServiceReq: { Type: 'INIT' } }),
    options: { callId: loan },
    // The checks go from general to specific: a loan to pay into, an account to pay from, then the
    // tapped loan. Returning undefined lets the screen open. If loan is empty, the last check is
    // skipped; if it is A and the bank lists only B, the customer gets the message.
    refuse({ loanPymServiceRes: { response } }) {
      if (!response?.LoanAccList?.length) return notAllowed('No suitable loan');
      if (!response.CASAAccList?.length) return notAllowed();
      if (!loan || response.LoanAccList.some(({ Accountno }) => Accountno === loan)) return undefined;
      const text = 'Selected loan product is not eligible for repayment/advance payment/partial payment.';
      return ['PLQ-ERROR', text];
    },
    screen: loanPayment,
    // The tapped loan travels with the terms, so the payment screen knows what the customer chose.
    given: ({ loanPymServiceRes: { response } }) => ({ ...response, tappedLoan: loan }),
  });

/**
 * Belongs to the customer and starts empty. It has to outlast callInitPreApproveLoan, because the
 * partner page reports only later.
 */
const page = belongsTo('customer', { members: () => ({ PreApproveLoans: {} as Partial<LoanPage> }) });

async function callInitPreApproveLoan(): Promise<void> {
  reportTap('pre_aproved_loan');
  const reply = await callBank(openLoans, { cust_id: Qzr.custDetails.custId }, start);
  if (!reply) return;
  // Stored before the page opens, since a report without the reference number is dropped.
  page.PreApproveLoans = reply.PreApproveLoansRes.response!;
  await launchPreApprovedLoanWebView(page.PreApproveLoans.finalurl);
}

function launchPreApprovedLoanWebView(address = ''): Promise<boolean> {
  // An iPhone shows one page at a time.
  if (isIOS()) fernlight.plugin.closeWebview();
  // The page reports back through a name in a string, so fnPreAppLoansSuccess must match the key
  // in publish below. A type check won't notice a difference.
  return openPartnerPage({
    address,
    title: 'PreApproved Loans',
    switches,
    reports: 'fernlight.app.common.fnPreAppLoansSuccess',
    fails: 'fernlight.app.common.fnPreAppLoansFailure',
  });
}

/**
 * Passes the partner page's report on to the bank, together with the reference number kept from
 * the opening.
 */
async function PreApproveLoanWebViewCB({ response }: PageReport): Promise<void> {
  const { referenceNum }: Partial<LoanPage> = page.PreApproveLoans;
  if (!response || !referenceNum) return;
  const request = { PreApprovedLoansWebviewReq: { response, referenceNum, newApp: 'true' as const } };
  await relayReport(reportFromLoans, request, {
    node: 'PreApproveWebViewRes',
    actions: actionsOf(() => {
      // Forgets the loan, so a further report finds no referenceNum and goes no further.
      page.PreApproveLoans = {};
    }),
  });
}

publish(fernlight.app.common, {
  callInitLoanPayment,
  callInitPreApproveLoan,
  fnPreAppLoansSuccess: relay(PreApproveLoanWebViewCB),
});
