import { fetchPaymentTerms, type LoanPaymentTerms } from '../../bank/loans.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { openScreen } from '../../shell/screens.ts';
import { belongsTo } from '../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ LoanPayment: {} }) });

/** The choices for a payment into a loan. */
export interface OfferedLoans extends LoanPaymentTerms {
  /** The paying account that is offered first. */
  ActiveAccNo?: string;
  /** The loan that the customer has tapped. */
  tappedLoan?: string;
}

/** Opens the payment into a loan. If the customer tapped a loan, it opens only if that loan can be paid. */
async function callInitLoanPayment(loan = ''): Promise<void> {
  reportTap('loan_payment');
  const answer = await callBank(fetchPaymentTerms, { loanPymServiceReq: { Type: 'INIT' } }, { callId: loan });
  if (!answer) return;
  Qzr.LoanPayment = {};
  const terms: Partial<LoanPaymentTerms> = answer.loanPymServiceRes.response ?? {};
  const { CASAAccList = [], LoanAccList = [] } = terms;
  if (CASAAccList.length === 0 || LoanAccList.length === 0) {
    await tell('PLQ-INFORMATION', 'You are not allowed for this transaction.');
  } else if (loan && !LoanAccList.some(({ Accountno }) => Accountno === loan)) {
    const text = 'Selected loan product is not eligible for repayment/advance payment/partial payment.';
    await tell('PLQ-ERROR', text);
  } else {
    Qzr.LoanPayment = { ...terms, tappedLoan: loan };
    openScreen('LoanPayment');
  }
}

const common = { callInitLoanPayment };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
