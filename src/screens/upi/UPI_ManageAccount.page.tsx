import { Badge } from '../../kit/badge/Badge';
import { Button } from '../../kit/button/Button';
import { Text } from '../../kit/form/Text';
import { HeaderButton, Screen } from '../../kit/page/Screen';
import { QrCode } from '../../kit/qrCode/QrCode';
import { Sheet } from '../../kit/sheet/Sheet';
import { AccountCards } from './shared/AccountCards';
import { PinWays } from './shared/PinWays';

export default (
  <Screen
    title="Accounts and UPI PIN"
    footer={
      <Button icon="add" run="upicommon.openScreen" with={['UPIAR_AddAccount']}>
        Link another account
      </Button>
    }
  >
    <AccountCards
      retry="upimanageacc.showAccounts"
      value={
        <Badge look="good">
          <Text field="standard" />
        </Badge>
      }
    >
      <Button look="quiet" run="upimanageacc.usePin">
        <Text field="pinAction" />
      </Button>
      <Button look="quiet" run="upimanageacc.showCode">
        My code
      </Button>
      <HeaderButton icon="more" label="Manage" run="upimanageacc.openActions" />
    </AccountCards>
    <PinWays />
    <Sheet
      id="ownCode"
      title="My UPI code"
      footer={
        <Button icon="download" run="upimanageacc.downloadQRcode">
          Download
        </Button>
      }
    >
      <div class="upi-code">
        <QrCode id="ownCodePicture" label="Your UPI code" />
        <p id="ownCodeAddress" />
      </div>
    </Sheet>
  </Screen>
);
