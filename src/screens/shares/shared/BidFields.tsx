/*
 * Draws the bid options in three forms: fields to type in, rows to read, and a view to confirm.
 * The components hold no bids themselves. Functions in bids.ts find the elements by ids that
 * combine a fixed name with the option's number.
 */
import { places } from '../../../bank/shares.ts';
import { Button } from '../../../kit/button/Button.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Section } from '../../../kit/section/Section.tsx';
import { OrderSummary, Summary, SummaryRow } from '../../../kit/summary/Summary.tsx';
import { View } from '../../../kit/views/View.tsx';
import { setBidPrice, showAmount, toggleCutOff } from './bids.ts';

/** What the customer bids, in up to three options. `startBids` fills them and `readBids` reads them. */
export function BidFields() {
  // Only the first option is visible at the start, and `startBids` or `showNextBid` reveals the
  // others. The field ids must end in the option's number, because `placeOf` reads it from there.
  // The cut-off button belongs to the first option alone, as `toggleCutOff` changes only
  // `bidPrice1`.
  return (
    <>
      {places.map((place) => (
        <Section key={place} id={`bid${place}`} hidden={place > 1} title={`Bid Option ${place}`}>
          <Field
            id={`bidPrice${place}`}
            kind="amount"
            label="Bidding Price (Per share in Rs)"
            hint={<span id={`txtbidPrice${place}`} />}
            on={{ change: setBidPrice }}
          />
          {place === 1 && (
            <Button id="cutOff" look="quiet" hidden run={toggleCutOff}>
              Apply Cut Off price
            </Button>
          )}
          <Field
            id={`noOfShare${place}`}
            kind="number"
            label="No. of Shares ( in Lots)"
            hint={<span id={`txtnoOfShare${place}`} />}
            maxlength={9}
            on={{ input: showAmount, change: setBidPrice }}
          />
          <Summary id={`shareAmountRow${place}`} hidden>
            <SummaryRow label="Total Amount" id={`shareAmount${place}`} total />
          </Summary>
          <p id={`txtbidmant${place}`} class="field-hint" />
        </Section>
      ))}
    </>
  );
}

/** The bids of an application. `paintBids` fills them. */
export function BidOptions({ id }: { id: string }) {
  // The id is a prefix, not an element's id: `placedBid` gives the section `placedBid1` and its
  // rows `placedBidRows1`. Sections stay hidden until `paintBids` finds a bid for them.
  return (
    <>
      {places.map((place) => (
        <Section key={place} id={`${id}${place}`} hidden title={`Bid Option ${place}`}>
          <Summary id={`${id}Rows${place}`} />
        </Section>
      ))}
      <p>Amount will be blocked for the bids applied at Maximum cut off price.</p>
    </>
  );
}

/** The customer checks the bids before confirming them. */
export function VerifyView() {
  // The prefix `newBid` keeps these options apart from the `placedBid` ones of
  // `ApplicationDetails`.
  return (
    <View name="confirm" textId="orderRows" footer={<Button run="proceed">Confirm</Button>}>
      <OrderSummary id="orderRows" />
      <BidOptions id="newBid" />
    </View>
  );
}
