/*
 * Lets the customer choose an account and order a cheque book for it; `chequeBookRequestCheckin`
 * reads the choice from the chooser by its id, `selectAccount`.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { chequeBookRequestCheckin } from './ChequeBookRequest.ts';

export default (
  <Screen
    title="Request cheque book"
    footer={<Button run={chequeBookRequestCheckin}>Request cheque book</Button>}
  >
    <AccountChooser id="selectAccount" title="Cheque book for" balance="none" />
  </Screen>
);
