import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { performMMIDMaintenance } from './SetMMIDAccount.ts';

export default (
  <Screen
    title="Default MMID account"
    footer={
      <>
        <Button id="setDefault" hidden run={performMMIDMaintenance} with={['ADD']}>
          Set as default
        </Button>
        <Button id="removeDefault" hidden look="secondary" run={performMMIDMaintenance} with={['REMOVE']}>
          Remove
        </Button>
      </>
    }
  >
    <div id="chooseDefault" class="dispnone">
      <p>Choose the account for money sent to your registered mobile number.</p>
      <AccountChooser id="FromAccRow" title="Account" balance="none" />
    </div>
    <Card id="defaultPanel" hidden>
      <p class="mmid">
        <small>Your default account</small>
        <output id="defaultAccount" />
      </p>
      <p>It receives money sent to your registered mobile number.</p>
    </Card>
  </Screen>
);
