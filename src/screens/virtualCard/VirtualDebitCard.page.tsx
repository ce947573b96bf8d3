/*
 * Lays out every view of the virtual debit card screen and ties its buttons to handlers, while
 * holding no state itself. A menu row passes a service key to `vdcListClick`, which picks the
 * current order and opens that service. Proceed, Convert and Save all run the same `proceed`, so
 * what they do depends on the order picked last. Lists, texts and summaries start out empty and
 * are found by their ids: `openCardApplication`, for one, fills `acc_holder_name`, `acc_number`
 * and `card_variant_Option`.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Carousel } from '../../kit/carousel/Carousel.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { checkTick } from '../../kit/field/values.ts';
import { Form } from '../../kit/form/Form.tsx';
import { fieldsOf } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AfterResult, ResultView } from '../../kit/result/ResultView.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { View } from '../../kit/views/View.tsx';
import { CardFace } from '../cards/shared/CardFace.tsx';
import { CardInHand } from '../cards/shared/CardInHand.tsx';
import type { ShownDebitCard } from '../cards/shared/face.ts';
import { NewCardPin } from '../cards/shared/NewCardPin.tsx';
import { CardSecrets } from './CardSecrets.tsx';
import {
  backHome,
  createVDPIN,
  proceed,
  repeatPin,
  selectDispNumber,
  submitDispNumber,
  VATMtermsandcondi,
  vdcListClick,
} from './VirtualDebitCard.ts';

/**
 * Names the card fields that the carousel uses, `kind` and `digits`. The type argument exists only
 * while compiling, so it lets the compiler check these names against `ShownDebitCard` but brings
 * no list of fields to the running page.
 */
const card = fieldsOf<ShownDebitCard>();
/**
 * Goes to `checkTick` for both checkboxes, the terms and the confirmation. `readApplication`
 * passes the same sentence to `checkTerms` as a literal of its own, so a new wording has to be
 * entered in both places.
 */
const unticked = 'Please check the checkbox to continue';

/**
 * This is one element, built when the module loads, and not a component that is called for each
 * visit. What changes later is therefore changed on the page by id: `numberToConvert` starts with
 * `dispnone`, and `vdcListClick` shows it for a conversion alone. The values in `with` on the menu
 * rows must be keys of `services`, or the lookup there finds nothing to open. `CardSecrets` stands
 * in three views with one shared handler, which asks for the front view to choose the right calls,
 * so renaming "cards" or "confirm" means changing `toggleSecrets` too.
 */
export default (
  <Screen title="Virtual Debit Card" menu>
    <View name="menu" front>
      <ListRow
        icon="add"
        title="Apply virtual debit card"
        detail="For online payments, once it has a PIN"
        run={vdcListClick}
        with={['APPLY']}
      />
      <ListRow
        icon="virtualCard"
        title="View virtual debit card"
        run={vdcListClick}
        with={['VIEWVCARD_ICON']}
      />
      <ListRow icon="pin" title="Set/reset virtual card PIN" run={vdcListClick} with={['PINVCARD_ICON']} />
      <ListRow
        icon="card"
        title="Convert virtual to physical card"
        detail="For shops and ATMs, sent by courier"
        run={vdcListClick}
        with={['CONVERTVCARD_ICON']}
      />
      <ListRow
        icon="route"
        title="Dispatch details"
        detail="Track your physical card"
        run={vdcListClick}
        with={['DISPATCH']}
      />
    </View>

    <View name="apply" footer={<Button run={proceed}>Proceed</Button>}>
      <p>
        The new card is for online payments and has an annual charge. It is ready as soon as you have set its
        PIN. You can then have it sent to you as a physical card.
      </p>
      <Summary>
        <SummaryRow label="Name on the card" id="acc_holder_name" />
      </Summary>
      <Select id="acc_number" label="Account" placeholder="Please Select" />
      <Select id="card_variant_Option" label="Card" placeholder="Please Select" />
      <Terms id="TnC1" with={[unticked]} on={{ change: checkTick }} read={{ run: VATMtermsandcondi }} />
    </View>

    <View
      name="cards"
      footer={
        <>
          <Button id="SetPINconfirm" hidden run={createVDPIN}>
            Set PIN
          </Button>
          <Button id="convertCard" hidden run={proceed}>
            Convert
          </Button>
        </>
      }
    >
      <p id="customer_nm" class="card-greeting" />
      <Carousel id="virtualCardCarousel" label="Your virtual cards" names={[card.kind, card.digits]}>
        <List id="virtualCards" node="CardDetails" iface="VDC_CardDetailsList">
          <CardFace />
        </List>
      </Carousel>
      <CardSecrets />
      <Summary id="virtualCardRows" />
    </View>

    <View name="pin" footer={<Button run={proceed}>Save</Button>}>
      <CardInHand />
      <NewCardPin complete={repeatPin} />
    </View>

    <ConfirmView>
      <div id="numberToConvert" class="dispnone">
        <CardSecrets cvv={false} />
        <Notice>The card will be sent by courier.</Notice>
      </div>
      <Consent id="confirmCheckBox" with={[unticked]} on={{ change: checkTick }}>
        This is correct
      </Consent>
    </ConfirmView>

    <ResultView buttons={[{ label: 'Done', run: backHome }]}>
      <AfterResult verdicts={['success']}>
        <Form id="resultCard" node="resultCard" iface="resultCard">
          <CardFace />
        </Form>
        <CardSecrets />
        <ul id="cardNotes" class="card-notes" />
      </AfterResult>
    </ResultView>

    <View
      name="dispatch"
      footer={
        <Button id="Dispatch_submit" run={submitDispNumber}>
          Submit
        </Button>
      }
    >
      <Select
        id="DispAcc_number"
        label="Linked account"
        placeholder="Please Select"
        on={{ change: selectDispNumber }}
      />
      <Summary id="Dispatch_status" hidden live />
    </View>
  </Screen>
);
