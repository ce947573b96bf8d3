/*
 * Lays out one card from named fields instead of taking a card as a prop. Each `Text` names a
 * member of the record that `cardFace` builds, so the list or form around it has to supply that
 * record.
 */
import { Card } from '../../../kit/card/Card.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import type { ShownDebitCard } from './face.ts';

const card = fieldsOf<ShownDebitCard>();

/** A picture of a card, for a list or form whose records come from `cardFace`. */
export function CardFace() {
  // Only the last four digits come from the record; the masked groups are fixed text. A plastic
  // card's CVV is empty.
  return (
    <Card look="brand">
      <div class="card-face">
        <p class="card-face-head">
          <Text field={card.kind} />
          <Text field={card.brand} />
        </p>
        <p class="card-face-number">
          <span aria-hidden="true">xxxx xxxx xxxx </span>
          <Text field={card.digits} />
        </p>
        <dl>
          <div>
            <dt>Name</dt>
            <dd>
              <Text field={card.holder} />
            </dd>
          </div>
          <div>
            <dt>Valid till</dt>
            <dd>
              <Text field={card.expiry} />
            </dd>
          </div>
          <div class="card-face-cvv">
            <dt>CVV</dt>
            <dd>
              <Text field={card.cvv} />
            </dd>
          </div>
        </dl>
      </div>
    </Card>
  );
}
