import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { plainTextHint } from '../../kit/field/hints.ts';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { checkCallClaimRequest } from './ClaimRequest.ts';

export default (
  <Screen title="Claim request" footer={<Button run={checkCallClaimRequest}>Submit</Button>}>
    <Select id="account" label="Account" placeholder="Please Select" />
    <Field id="transactionDate" kind="date" label="Date of the transaction" />
    <Field id="sequenceNumber" label="Sequence number" />
    <Field id="claimAmount" kind="amount" label="Amount" />
    <Field id="description" kind="lines" label="What went wrong?" hint={plainTextHint} />
  </Screen>
);
