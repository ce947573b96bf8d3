import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen
    title="Mavro"
    look="brand"
    back={false}
    home={false}
    footer={<Button run="openRegistration">Get started</Button>}
  >
    <div class="greeting">
      <h2>Banking that fits in your hand.</h2>
      <p>Accounts, payments and deposits, wherever you are.</p>
    </div>
  </Screen>
);
