/*
 * Draws one wallet card with its name, masked number and mobile number, taken from the fields of a
 * ShownCard.
 */
import { Card } from '../../../kit/card/Card.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import type { ShownCard } from './cards.ts';

const card = fieldsOf<ShownCard>();

/** A wallet card, as a card of a `RecordChooser`. `showOnCard` writes its balance. */
export function WalletCardFace() {
  // The balance element starts empty because balances arrive after the cards. showOnCard finds it
  // by the class wallet-face-balance, so renaming that class would leave the balance blank.
  return (
    <Card look="brand">
      <div class="wallet-face">
        <div>
          <strong>
            <Text field={card.cardName} />
          </strong>
          <span class="wallet-face-balance amount amount-lead" />
        </div>
        <div>
          <small>
            Card <Text field={card.shownNumber} />
          </small>
          <small>
            Mobile <Text field={card.mobileNo} />
          </small>
        </div>
      </div>
    </Card>
  );
}
