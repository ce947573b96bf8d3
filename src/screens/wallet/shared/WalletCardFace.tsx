import { Card } from '../../../kit/card/Card.tsx';
import { Text } from '../../../kit/form/Text.tsx';

/** A wallet card, as a card of a `RecordChooser`. `showOnCard` writes its balance. */
export function WalletCardFace() {
  return (
    <Card look="brand">
      <div class="wallet-face">
        <div>
          <strong>
            <Text field="cardName" />
          </strong>
          <span class="wallet-face-balance amount amount-lead" />
        </div>
        <div>
          <small>
            Card <Text field="shownNumber" />
          </small>
          <small>
            Mobile <Text field="mobileNo" />
          </small>
        </div>
      </div>
    </Card>
  );
}
