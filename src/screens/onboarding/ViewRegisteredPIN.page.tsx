import { Screen } from '../../kit/page/Screen';
import { ActivationCode } from './ActivationCode';

export default (
  <Screen title="Activation PIN">
    <ActivationCode>
      <p id="activationPin" class="activation-pin" />
    </ActivationCode>
  </Screen>
);
