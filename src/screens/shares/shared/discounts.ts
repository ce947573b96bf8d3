import type { Bid, BidLimits } from '../../../bank/shares.ts';
import { hundredths, plainAmount } from '../../../shell/amounts/moneySums.ts';

/** The price of all shares in a bid. */
export const amountOf = ({ bidPrice, bidQuantity }: Pick<Bid, 'bidPrice' | 'bidQuantity'>): string =>
  plainAmount(hundredths(bidPrice) * Number(bidQuantity));

const isPercentage = ({ disType }: BidLimits): boolean => disType === '1';
const hasDiscount = ({ discountFlag }: BidLimits): boolean => discountFlag === '1';

/** The same after the discount that the company gives this investor. */
export function discountedAmount(bid: Pick<Bid, 'bidPrice' | 'bidQuantity'>, terms: BidLimits): string {
  const amount = hundredths(amountOf(bid));
  if (!hasDiscount(terms)) return plainAmount(amount);
  const discount = hundredths(terms.disTypeAmt) || 0;
  return plainAmount(
    isPercentage(terms)
      ? amount - Math.round((amount * discount) / 100_00)
      : amount - discount * Number(bid.bidQuantity),
  );
}

export function discountPerShare(bid: Bid, terms: BidLimits): string {
  const shares = Number(bid.bidQuantity);
  if (!hasDiscount(terms) || !shares) return '0';
  const discount = hundredths(bid.bidAmount) - hundredths(discountedAmount(bid, terms));
  return plainAmount(Math.round(discount / shares));
}

/** The amount that a bid blocks in the account. The bank works out percentages itself. */
export function blockedAmount(bid: Bid, terms: BidLimits): string {
  if (!hasDiscount(terms)) return bid.bidAmount;
  return isPercentage(terms) ? bid.discountBidAmt : discountedAmount(bid, terms);
}
