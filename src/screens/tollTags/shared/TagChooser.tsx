/*
 * Offers the customer's vehicles as cards to choose from, each with its number, balance and tag
 * ID.
 */
import type { Vehicle } from '../../../bank/tollTags.ts';
import { Amount } from '../../../kit/amount/Amount.tsx';
import { Card } from '../../../kit/card/Card.tsx';
import { RecordChooser } from '../../../kit/carousel/RecordChooser.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';

const tag = fieldsOf<Vehicle>();

type Props = Pick<Parameters<typeof RecordChooser>[0], 'id' | 'title' | 'node' | 'question'>;

/**
 * `node` is taken out of the props to give it a default. The rest, such as the ID and the title,
 * passes through to `RecordChooser` unchanged.
 */
export function TagChooser({ node = 'vehicleDetailsRes', ...props }: Props) {
  return (
    <RecordChooser names={[tag.VEHICLENUMBER]} node={node} {...props}>
      <Card look="brand">
        <div class="tag-card">
          <span class="plate">
            <Text field={tag.VEHICLENUMBER} />
          </span>
          <Amount field={tag.CURRENTBALANCE} size="lead" />
          <small>
            Tag <Text field={tag.TAGID} />
          </small>
        </div>
      </Card>
    </RecordChooser>
  );
}
