import { fetchPaymentTerms, type LoanPaymentTerms } from '../../bank/loans.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { belongsTo } from '../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ LoanPayment: {} }) });

export interface OfferedLoans extends LoanPaymentTerms {
  /** The paying account that is offered first. */
  ActiveAccNo?: string;
  tappedLoan?: string;
}

/** Opens the payment into a loan. If the customer tapped a loan, it opens only if that loan can be paid. */
const callInitLoanPayment = (loan = ''): Promise<void> =>
  openService({
    event: ['loan_payment', 'loan_payment_click'],
    service: fetchPaymentTerms,
    body: () => ({ loanPymServiceReq: { Type: 'INIT' } }),
    options: { callId: loan },
    refuse({ loanPymServiceRes: { response } }) {
      if (!response?.CASAAccList?.length || !response.LoanAccList?.length) {
        return 'You are not allowed for this transaction.';
      }
      if (!loan || response.LoanAccList.some(({ Accountno }) => Accountno === loan)) return undefined;
      const text = 'Selected loan product is not eligible for repayment/advance payment/partial payment.';
      return ['PLQ-ERROR', text];
    },
    keep({ loanPymServiceRes: { response } }) {
      Qzr.LoanPayment = { ...response, tappedLoan: loan };
    },
    screen: 'LoanPayment',
  });

const common = { callInitLoanPayment };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
