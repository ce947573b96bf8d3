import { bank } from '../../appconfig/bank.ts';
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Add a card" footer={<Button run="refreshCards">Update my cards</Button>}>
    <h2>The bank adds cards for you</h2>
    <p>
      To top up the card of somebody else, ask for it at your branch or call{' '}
      <a href={`tel:${bank.customerCareNumber.replaceAll(' ', '')}`}>{bank.customerCareNumber}</a>. Have the
      mobile number ready to which the card is bound.
    </p>
    <p>Once the bank has added the card, update your list here.</p>
  </Screen>
);
