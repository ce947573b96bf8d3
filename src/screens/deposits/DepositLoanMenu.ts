import { fetchLoanAccounts } from '../../bank/depositLoans.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { notAllowed } from '../../shell/accounts/debit.ts';
import { loanClosure, loanRepayment, newLoan } from './shared/screens.ts';

const services = {
  EDLCREATION: newLoan,
  EDLREPAYMENT: loanRepayment,
  EDLCLOSURE: loanClosure,
};

/** Opens a service, with the accounts that it can use. */
export function onSelectMenu(Type: keyof typeof services): Promise<void> {
  return openService({
    service: fetchLoanAccounts,
    body: () => ({ DepositLoanInitReq: { Type } }),
    refuse({ DepositLoanInitResp: { response = {} } }) {
      const { DepositAccList, DepositLoanAccList, DebitAccList } = response;
      const opensLoan = Type === 'EDLCREATION';
      if (!opensLoan && !DepositLoanAccList?.length) return 'You have no loan against a deposit.';
      if (opensLoan && !DepositAccList?.length) return notAllowed('No suitable deposit');
      return DebitAccList?.length ? undefined : notAllowed();
    },
    screen: services[Type],
    given: ({ DepositLoanInitResp }) => DepositLoanInitResp.response ?? {},
  });
}
