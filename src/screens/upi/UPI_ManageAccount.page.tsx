/*
 * Shows the linked accounts as cards, each with its default badge, a PIN button, a QR code button
 * and a menu. The buttons hand their own element to the script, which finds the account from it.
 * Two more parts wait on the same page: the choice of ways to set a PIN, and the sheet with the
 * customer's QR code, which the script fills before opening.
 */
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { QrCode } from '../../kit/qrCode/QrCode.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { openScreen } from '../../shell/navigation/screens.ts';
import { UpiAccountCards } from './shared/AccountCards.tsx';
import { PinWays } from './shared/PinWays.tsx';
import { type AccountExtras, upimanageacc } from './UPI_ManageAccount.ts';

/**
 * Covers the texts that extrasOf derives, such as pinAction, whose wording depends on whether the
 * account has a PIN.
 */
const account = fieldsOf<AccountExtras>();

export default (
  <Screen
    title="Accounts and UPI PIN"
    footer={
      <Button icon="add" run={openScreen} with={['UPIAR_AddAccount']}>
        Link another account
      </Button>
    }
  >
    <UpiAccountCards
      retry={upimanageacc.showAccounts}
      value={
        <Badge look="good">
          <Text field={account.standard} />
        </Badge>
      }
    >
      <Button look="quiet" run={upimanageacc.usePin}>
        <Text field={account.pinAction} />
      </Button>
      <Button look="quiet" run={upimanageacc.showCode}>
        My QR code
      </Button>
      <HeaderButton icon="more" label="Manage" run={upimanageacc.openActions} />
    </UpiAccountCards>
    <PinWays />
    <Sheet
      id="ownCode"
      title="My UPI QR code"
      footer={
        <Button icon="download" run={upimanageacc.downloadQRcode}>
          Download
        </Button>
      }
    >
      <div class="upi-code">
        <QrCode id="ownCodePicture" label="Your UPI QR code" />
        <p id="ownCodeAddress" />
      </div>
    </Sheet>
  </Screen>
);
