import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';

const digits = { input: 'common.onlyNumber' };

export default (
  <OrderScreen title="ASBA Registration" proof="none">
    <LoadFailure id="holderFailed" hidden alone title="Your PAN didn't arrive" />
    <Choice
      id="depository"
      label="Depository Name"
      look="row"
      value="NSDL"
      options={['NSDL', 'CDSL'].map((name) => ({ val: name, desc: name }))}
      on={{ change: 'changedepository' }}
    />
    <Field
      id="nsdlDpId"
      row="nsdlDpIdRow"
      kind="tel"
      label="DP Id"
      hint="Your depository participant, as on your statement"
      maxlength={6}
      start="IN"
      on={digits}
    />
    <Field
      id="nsdlClientId"
      row="nsdlClientIdRow"
      kind="tel"
      label="Client Id"
      placeholder="Client ID"
      maxlength={8}
      on={digits}
    />
    <Field
      id="cdslClientId"
      row="cdslClientIdRow"
      hidden
      kind="tel"
      label="Client Id"
      placeholder="Client ID"
      hint="16 digits, as on your statement"
      maxlength={16}
      on={digits}
    />
    <Field id="pan" kind="code" label="Pan Card" readonly maxlength={10} />
  </OrderScreen>
);
