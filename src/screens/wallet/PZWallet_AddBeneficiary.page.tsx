/*
 * Explains that the bank adds other people's cards, by branch or phone, and offers a call to
 * customer care. The refresh button fetches the list again, and a successful fetch leads back to
 * the dashboard.
 */
import { bank } from '../../appconfig/bank.ts';
import { Button } from '../../kit/button/Button.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { callBankCare, refreshCards } from './PZWallet_AddBeneficiary.ts';

export default (
  <Screen title="Add a card" footer={<Button run={refreshCards}>Refresh my cards</Button>}>
    <h2>The bank adds cards for you</h2>
    <p>
      To top up somebody else's card, ask for it at your branch or call us. Please keep the mobile number
      linked to the card ready.
    </p>
    <ListRow icon="call" title="Call us" detail={bank.customerCareNumber} run={callBankCare} />
    <p>Once the bank has added the card, refresh your list here.</p>
  </Screen>
);
