import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Screen } from '../../kit/page/Screen';
import { TokenPinFields } from './TokenPinFields';

export default (
  <Screen title="Change RSA PIN" menu footer={<Button run="changeTokenPin">Change RSA PIN</Button>}>
    <Field id="oldrsaPin" label="Old RSA PIN" kind="pin" maxlength={8} autofocus />
    <TokenPinFields />
  </Screen>
);
