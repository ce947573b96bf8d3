/*
 * Draws the three boxes that a reset and a change of a token PIN share; `readTokenPin` looks them
 * up by these ids.
 */
import { Field } from '../../kit/field/Field.tsx';

export function TokenPinFields() {
  return (
    <>
      <Field
        id="rsaPasscode"
        label="RSA passcode"
        kind="pin"
        maxlength={8}
        hint="The code your token shows now"
      />
      <Field id="newrsaPin" label="New RSA PIN" kind="pin" maxlength={8} hint="4 to 8 digits" />
      <Field id="confrsaPin" label="Confirm RSA PIN" kind="pin" maxlength={8} />
    </>
  );
}
