/*
 * Asks for the old RSA PIN, up to eight characters, above the shared fields of TokenPinFields,
 * with a button that runs changeTokenPin.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { changeTokenPin } from './ChangeRSAPIN.ts';
import { TokenPinFields } from './TokenPinFields.tsx';

export default (
  <Screen title="Change RSA PIN" footer={<Button run={changeTokenPin}>Change RSA PIN</Button>}>
    <Field id="oldrsaPin" label="Old RSA PIN" kind="pin" maxlength={8} autofocus />
    <TokenPinFields />
  </Screen>
);
