/*
 * Lays out the form for registering a demat account: the depository, its IDs, and a PAN that can't
 * be edited. NSDL is chosen at the start, so its two fields are visible and the CDSL one is hidden
 * until `changedepository` swaps them.
 */
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { changedepository } from './ASBARegistrationPage.ts';

/**
 * The lengths 6, 8 and 16 match the digit counts that `readIds` demands, and `readIds` also puts
 * the `IN` before the DP ID. Change them together.
 */
export default (
  <OrderScreen title="ASBA Registration">
    <LoadFailure id="holderFailed" hidden alone title="We couldn't load your PAN" />
    <Choice
      id="depository"
      label="Depository Name"
      look="row"
      value="NSDL"
      options={['NSDL', 'CDSL'].map((name) => ({ val: name, desc: name }))}
      on={{ change: changedepository }}
    />
    <Field
      id="nsdlDpId"
      kind="number"
      label="DP Id"
      hint="Your depository participant, as on your statement"
      maxlength={6}
      start="IN"
    />
    <Field id="nsdlClientId" kind="number" label="Client Id" placeholder="Client ID" maxlength={8} />
    <Field
      id="cdslClientId"
      hidden
      kind="number"
      label="Client Id"
      placeholder="Client ID"
      hint="16 digits, as on your statement"
      maxlength={16}
    />
    <Field id="pan" kind="code" label="Pan Card" readonly maxlength={10} />
  </OrderScreen>
);
