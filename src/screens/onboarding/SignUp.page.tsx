import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Mavro" back={false} home={false}>
    <p>Banking that fits in your hand.</p>
    <Button run="openRegistration">Get started</Button>
  </Screen>
);
