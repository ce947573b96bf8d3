import { Form } from '../../../kit/form/Form.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { Icon } from '../../../kit/icon/Icon.tsx';
import { Notice } from '../../../kit/notice/Notice.tsx';
import type { ShownDebitCard } from './face.ts';

const card = fieldsOf<ShownDebitCard>();

/** The card that a page is about. `paintCardInHand` fills it. */
export function CardInHand() {
  return (
    <>
      <Form id="cardInHand" node="cardInHand" iface="cardInHand">
        <p class="card-in-hand">
          <Icon name="card" />
          <span>
            Card ending <Text field={card.digits} />
            <small>
              <Text field={card.holder} /> <Text field={card.expiry} />
            </small>
          </span>
          <Text field={card.brand} />
        </p>
      </Form>
      <CardNotice />
    </>
  );
}

/** Why the selected card can't be used. `paintCardNotice` fills it. */
export function CardNotice() {
  return <Notice id="cardNotice" textId="cardNoticeText" hidden look="warning" />;
}
