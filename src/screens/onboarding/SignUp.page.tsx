import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen
    title="Mavro"
    back={false}
    home={false}
    footer={<Button run="openRegistration">Get started</Button>}
  >
    <p>Banking that fits in your hand.</p>
  </Screen>
);
