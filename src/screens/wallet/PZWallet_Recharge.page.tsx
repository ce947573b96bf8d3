/*
 * Lays out the top-up form: the card, the amount and the account to pay from. The card chooser is
 * filled with the single card that the customer came with. Its order screen offers a new top-up
 * only after a success.
 */
import { smallestTopUp } from '../../appconfig/bank/wallet.ts';
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { RecordChooser } from '../../kit/carousel/RecordChooser.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf } from '../../kit/form/Text.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { restart } from './PZWallet_Recharge.ts';
import type { ShownCard } from './shared/cards.ts';
import { WalletCardFace } from './shared/WalletCardFace.tsx';

/**
 * The chooser's names and the card's face read the same record type, so its fields are named
 * through it.
 */
const card = fieldsOf<ShownCard>();

export default (
  <OrderScreen title="Top up wallet" next={[{ label: 'New top-up', run: restart, after: ['success'] }]}>
    <RecordChooser
      id="toppedCard"
      title="Top up"
      names={[card.cardName, card.shownNumber]}
      node="selectedCard"
      iface="WalletRecharge"
    >
      <WalletCardFace />
    </RecordChooser>
    <Field
      id="rechargeAmount"
      kind="amount"
      label="Amount"
      maxlength={12}
      hint={
        <>
          Min. ₹&nbsp;{smallestTopUp}. <span id="ftLimit" />
        </>
      }
    />
    <AccountChooser id="FromAccRow" title="Pay from" />
  </OrderScreen>
);
