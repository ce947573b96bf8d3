import { Field } from '../../kit/field/Field.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { activationCodeTyped, RegnUseAlphaNumeicPin, RegnUseQRCode } from './RegisteredSIMActivation.ts';

export default (
  <Screen title="Registration" home={false}>
    <p>Log in on your other phone. You get a code there under My profile, Manage registered devices.</p>
    <ListRow icon="scan" title="Scan the QR code" run={RegnUseQRCode} />
    <ListRow icon="pin" title="Type the activation PIN" run={RegnUseAlphaNumeicPin} />
    <Sheet id="activationCode" title="Activation PIN">
      <Field
        id="activationCodeValue"
        label="6 letters or digits"
        on={{ input: activationCodeTyped }}
        autofocus
      />
    </Sheet>
  </Screen>
);
