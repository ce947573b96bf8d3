import type { JSX } from 'preact';
import { Amount } from '../../../kit/amount/Amount.tsx';
import { Card } from '../../../kit/card/Card.tsx';
import { Text } from '../../../kit/form/Text.tsx';

/** A vehicle with its tag and balance, as a card of a `RecordChooser` or in a form. */
export function TagCard(): JSX.Element {
  return (
    <Card look="brand">
      <div class="tag-card">
        <span class="plate">
          <Text field="VEHICLENUMBER" />
        </span>
        <Amount field="CURRENTBALANCE" size="lead" />
        <small>
          Tag <Text field="TAGID" />
        </small>
      </div>
    </Card>
  );
}
