import { fetchPaymentTerms } from '../../bank/loans.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { loanPayment } from './shared/screens.ts';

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
    screen: loanPayment,
    given: ({ loanPymServiceRes: { response } }) => ({ ...response, tappedLoan: loan }),
  });

publish(fernlight.app.common, { callInitLoanPayment });
