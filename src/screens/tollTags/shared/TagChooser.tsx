import { Amount } from '../../../kit/amount/Amount.tsx';
import { Badge } from '../../../kit/badge/Badge.tsx';
import { Card } from '../../../kit/card/Card.tsx';
import { RecordChooser } from '../../../kit/carousel/RecordChooser.tsx';
import { Text } from '../../../kit/form/Text.tsx';

type Props = Pick<Parameters<typeof RecordChooser>[0], 'id' | 'title' | 'node' | 'question'>;

export function TagChooser({ node = 'vehicleDetailsRes', ...props }: Props) {
  return (
    <RecordChooser names={['VEHICLENUMBER']} node={node} {...props}>
      <Card look="brand">
        <div class="tag-card">
          <span class="plate">
            <Text field="VEHICLENUMBER" />
          </span>
          <Amount field="CURRENTBALANCE" size="lead" />
          <small>
            Tag <Text field="TAGID" />
          </small>
          <Badge>
            <Text field="TAGSTATUS" />
          </Badge>
        </div>
      </Card>
    </RecordChooser>
  );
}
