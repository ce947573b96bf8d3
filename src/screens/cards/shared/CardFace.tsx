import { Card } from '../../../kit/card/Card.tsx';
import { Text } from '../../../kit/form/Text.tsx';

/** A picture of a card, for a list or form whose records come from `cardFace`. */
export function CardFace() {
  return (
    <Card look="brand">
      <div class="card-face">
        <p class="card-face-head">
          <Text field="kind" />
          <Text field="brand" />
        </p>
        <p class="card-face-number">
          <span aria-hidden="true">xxxx xxxx xxxx </span>
          <Text field="digits" />
        </p>
        <dl>
          <div>
            <dt>Name</dt>
            <dd>
              <Text field="holder" />
            </dd>
          </div>
          <div>
            <dt>Valid till</dt>
            <dd>
              <Text field="expiry" />
            </dd>
          </div>
          <div class="card-face-cvv">
            <dt>CVV</dt>
            <dd>
              <Text field="cvv" />
            </dd>
          </div>
        </dl>
      </div>
    </Card>
  );
}
