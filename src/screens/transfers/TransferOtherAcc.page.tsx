/*
 * Lays out the form for paying a payee at another bank. The payee block holds the button that runs
 * CheckBenefName, and the payment type comes before the amount, whose field runs getFTchargesOther
 * when it is left.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { PayeeBlock } from './shared/PayeeBlock.tsx';
import { PayTypeChoice } from './shared/PayTypeChoice.tsx';
import { MoneyFields, TransferScreen } from './shared/TransferScreen.tsx';
import { CheckBenefName, getFTchargesOther } from './TransferOtherAcc.ts';

export default (
  <TransferScreen title="To a payee at another bank" terms={<Notice textId="confirmNote" />}>
    <PayeeBlock by="ifsc">
      <Button id="BenefNameHyperLink" look="quiet" run={CheckBenefName}>
        Check name
      </Button>
    </PayeeBlock>
    <PayTypeChoice />
    <MoneyFields left={getFTchargesOther} />
    <AccountChooser id="fromAccount" title="Pay from" balance="Other" />
  </TransferScreen>
);
