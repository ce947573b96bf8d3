/*
 * Lays out the enquiry about one cheque. The status shares the page with the form it answers, so
 * it starts hidden, and any typing in the number field hides it again.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { ChequeNumber } from './ChequeNumber.tsx';
import { hideChequeStatus, showChequeStatus } from './ChequeStatusEnquiry.ts';

export default (
  <Screen title="Cheque status" footer={<Button run={showChequeStatus}>Show status</Button>}>
    <AccountChooser id="account" title="Account" balance="none" />
    <ChequeNumber on={{ input: hideChequeStatus }} />
    <Summary id="chequeStatus" hidden live />
  </Screen>
);
