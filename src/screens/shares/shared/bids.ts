/*
 * Runs the bid options from filling their fields to reading them back as checked bids, and paints
 * finished bids as rows. `startBids` has to come first, since it stores the limits that
 * `toggleCutOff` and `readBids` need later. What the customer types is kept in the fields alone,
 * so the functions read it from there again whenever they need it. Options must be visible in
 * order and without gaps, because the number of visible ones decides which are read and which
 * comes next.
 */
import { type Bid, type BidLimits, places } from '../../../bank/shares.ts';
import { fillField } from '../../../kit/field/values.ts';
import { paintRows } from '../../../kit/rows/rows.ts';
import { isAtLeast, isAtMost, isMultipleOf } from '../../../kit/rules/amountRules.ts';
import { readFields } from '../../../kit/rules/rules.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText, typedIn } from '../../../runtime/page/text.ts';
import { show, showIf } from '../../../runtime/page/visibility.ts';
import { isNull } from '../../../runtime/values.ts';
import { rupees, unsigned } from '../../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../../shell/amounts/moneySums.ts';
import { ofPage } from '../../../shell/navigation/leaving.ts';
import { amountOf, blockedAmount, discountedAmount, discountPerShare } from './discounts.ts';

/**
 * These texts are also the state: `toggleCutOff` compares the button's text with `apply` to learn
 * whether the cut-off price is in use.
 */
const cutOff = { apply: 'Apply Cut Off price', remove: 'Remove Cut Off price' };

/**
 * Set by `startBids` for the functions that get no limits as an argument.
 */
const pageLimits = ofPage<BidLimits>();

const priceField = (place: number) => document.getElementById(`bidPrice${place}`) as HTMLInputElement;

/** Starts with these bids, or with an empty first one. */
export function startBids(next: BidLimits, bids: Bid[] = [], hasCutOff = true): void {
  // An earlier use may have left the cut-off price applied, so the button's text and the first
  // price field are both reset below. Resetting only one would make the next tap do the opposite
  // of what the field shows.
  pageLimits.value = next;
  writeHints(next);
  showIf(hasCutOff && !isNull(next.maxBidRate), 'cutOff');
  setText('cutOff', cutOff.apply);
  priceField(1).disabled = false;
  // Runs over the places, not the bids, so that options without a bid are emptied and hidden. The
  // fields are filled before `paintAmount`, which reads them.
  for (const place of places) {
    const bid = bids[place - 1];
    fillField(`bidPrice${place}`, bid && unsigned(bid.bidPrice));
    fillField(`noOfShare${place}`, bid?.bidQuantity);
    showIf(place === 1 || bid !== undefined, `bid${place}`);
    paintAmount(place);
  }
}

/** Shows the limits, if there are any. */
function writeHints(limits: BidLimits): void {
  const { minNumOfShares, maxNumOfShares, sharesInMultiple } = limits;
  const price = between(rupees(limits.minBidRate), rupees(limits.maxBidRate));
  const lot = isNull(sharesInMultiple) ? '' : ` in multiples of ${sharesInMultiple}`;
  const shares = between(minNumOfShares, maxNumOfShares, ' &  ') + lot;
  const amount = between(rupees(limits.minBidAmnt), rupees(limits.maxBidAmnt));
  // A missing range gives an empty text, which replaces any hint from earlier limits. With 10, 500
  // and lots of 10, the shares hint reads "No. of shares b/w 10 &  500 in multiples of 10."
  for (const place of places) {
    setText(`txtbidPrice${place}`, price && `Price range${price} .`);
    setText(`txtnoOfShare${place}`, shares && `No. of shares${shares}.`);
    setText(`txtbidmant${place}`, amount && `Total Amount${amount} .`);
  }
}

/**
 * A range needs both ends; if either is null, nothing is shown for it.
 */
const between = (least: string, most: string, and = ' & '): string =>
  isNull(least) || isNull(most) ? '' : ` b/w ${least}${and}${most}`;

const typedBid = (place: number) => ({
  bidPrice: typedIn(`bidPrice${place}`),
  bidQuantity: typedIn(`noOfShare${place}`),
});

/** Less than one rupee or one share is no bid. */
const isBidOf = ({ bidPrice, bidQuantity }: ReturnType<typeof typedBid>): boolean =>
  hundredths(bidPrice) >= 100 && Number(bidQuantity) >= 1;

/** Shows the total amount of a bid. */
function paintAmount(place: number): void {
  // A price of 95.50 and 20 shares show a total of 1,910 rupees. A price of 0.99 is 99 hundredths,
  // below the 100 needed, so the total is emptied and its row hidden.
  const bid = typedBid(place);
  const isBid = isBidOf(bid);
  setText(`shareAmount${place}`, isBid ? rupees(amountOf(bid)) : '');
  showIf(isBid, `shareAmountRow${place}`);
}

/** The IDs of an option's fields end in its number. */
const placeOf = ({ id }: HTMLInputElement): number => Number(id.at(-1));

/**
 * Typing only repaints the total. Clearing waits for `setBidPrice`, so that an unfinished number
 * isn't wiped.
 */
export const showAmount = (field: HTMLInputElement): void => paintAmount(placeOf(field));

/** Clears what is no bid, once the customer has finished typing. */
export function setBidPrice(field: HTMLInputElement): void {
  // A bid with one field still empty is left alone, since the customer may be about to fill the
  // other.
  const place = placeOf(field);
  const bid = typedBid(place);
  if (bid.bidPrice !== '' && bid.bidQuantity !== '' && !isBidOf(bid)) {
    fillField(`noOfShare${place}`);
    // The customer can't type the cut-off price again.
    if (!priceField(place).disabled) fillField(`bidPrice${place}`);
  }
  paintAmount(place);
}

/** An investor who accepts any final price bids the highest. */
export function toggleCutOff(link: Element): void {
  // Read before the text changes, as the price and the lock below depend on the earlier state.
  // Removing the cut-off empties the price and unlocks the field. Applying it fills in the highest
  // price and locks the field.
  const isApplied = link.textContent === cutOff.apply;
  link.textContent = isApplied ? cutOff.remove : cutOff.apply;
  fillField('bidPrice1', isApplied ? unsigned(pageLimits.value?.maxBidRate) : '');
  priceField(1).disabled = isApplied;
  paintAmount(1);
}

/** The number of visible options. */
export const shownBids = (): number =>
  places.filter((place) => !document.getElementById(`bid${place}`)!.classList.contains('dispnone')).length;

export function showNextBid(): void {
  // With one option visible, this gives `bid2`.
  const id: ElementId = `bid${shownBids() + 1}`;
  show(id);
  document.getElementById(id)?.scrollIntoView({ block: 'start', behavior: 'smooth' });
}

/** Returns the bids as typed, or undefined if one of them is outside the limits. Its field says so. */
export function readBids(): Bid[] | undefined {
  // The first option is kept even when empty, so its fields ask for a bid. A later option counts
  // as soon as one of its two fields is filled. If the second is empty and the third isn't, the
  // result has two bids and the third option's bid is the second of them.
  const shown = places.slice(0, shownBids());
  // An option that was added and left empty doesn't count.
  const filled = shown.filter((place) => place === 1 || Object.values(typedBid(place)).some(Boolean));
  // All options are read before the results are judged, so each faulty one can show its own
  // message. One failure makes the whole result undefined, not a shorter list.
  const bids = filled.map(readBid);
  return bids.every((bid) => bid !== undefined) ? bids : undefined;
}

function readBid(place: number): Bid | undefined {
  // `startBids` must have set the limits by now; the assertion doesn't check it.
  const limits = pageLimits.value!;
  const isBetween = (least: string, most: string) => (amount: string) =>
    isAtLeast(least)(amount) && isAtMost(most)(amount);
  const isPrice = isBetween(limits.minBidRate, limits.maxBidRate);
  const isAmount = isBetween(limits.minBidAmnt, limits.maxBidAmnt);
  // The rule for the total needs both fields, so it reads them again instead of using the value it
  // is given. It passes while the price is out of range, because the price field already reports
  // that.
  const bid = readFields({
    bidPrice: [
      `bidPrice${place}`,
      [Boolean, 'Please enter the price.'],
      [isPrice, 'Please enter a price within the range.'],
    ],
    bidQuantity: [
      `noOfShare${place}`,
      [Boolean, 'Please enter the number of shares.'],
      [
        isBetween(limits.minNumOfShares, limits.maxNumOfShares),
        'Please enter a number of shares within the range.',
      ],
      [isMultipleOf(limits.sharesInMultiple), `Please enter a multiple of ${limits.sharesInMultiple}.`],
      [
        () => !isPrice(typedBid(place).bidPrice) || isAmount(amountOf(typedBid(place))),
        'The total amount is not within the range.',
      ],
    ],
  });
  // `bidAmount` is the amount before the discount. For 20 shares at 95.50 that is 1,910 rupees; a
  // 5 percent discount makes `discountBidAmt` 1,814.50, and 5 rupees off per share makes it 1,810.
  return bid && { ...bid, bidAmount: amountOf(bid), discountBidAmt: discountedAmount(bid, limits) };
}

/** Shows bids in the `BidOptions` of that id. */
export function paintBids(box: string, bids: Bid[], limits: BidLimits): void {
  // Visits the places without a bid too, so that options painted for an earlier application are
  // hidden and their rows emptied.
  for (const place of places) {
    const bid = bids[place - 1];
    showIf(bid !== undefined, `${box}${place}`);
    paintRows(
      `${box}Rows${place}`,
      bid
        ? [
            ['Bidding Price (Per Share)', rupees(bid.bidPrice)],
            ['Discount (Per share)', rupees(discountPerShare(bid, limits))],
            ['No. of Shares (in Lots)', bid.bidQuantity],
            ['Total Amount (after discount)', rupees(blockedAmount(bid, limits)), { total: true }],
          ]
        : [],
    );
  }
}

/** At most one bid gets shares, so only the largest amount is blocked. */
export const largestAmount = (bids: Bid[]): string =>
  plainAmount(Math.max(...bids.map(({ discountBidAmt }) => hundredths(discountBidAmt))));

// The keys are the functions' own names, so renaming a function also changes the name under
// `EasbaBids`.
publish(fernlight.app, { EasbaBids: { setBidPrice, showAmount, toggleCutOff } });
