/*
 * Places an empty paragraph, which the script fills with the PIN.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { ActivationCode } from './ActivationCode.tsx';

export default (
  <Screen title="Activation PIN">
    <ActivationCode>
      <p id="activationPin" class="activation-pin" />
    </ActivationCode>
  </Screen>
);
