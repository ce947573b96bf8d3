import type {
  Application,
  BidAccount,
  BidLimits,
  InvestorCategory,
  Issue,
  IssueKind,
} from '../../../bank/shares.ts';
import { screenOnlyWith, screenWith } from '../../../shell/navigation/given.ts';

/** What the investor bids for, with the limits for their bids. Some issues have no investor categories. */
interface Bidding {
  kind: IssueKind;
  issue: Issue;
  terms: BidLimits;
  category?: InvestorCategory;
}
export const bidding = screenOnlyWith<Bidding>('BidOnline');

export const placedApplication = screenWith<Application>('IPOdetailmodify');
export const registrationDetails = screenOnlyWith<BidAccount>('ASBARegistrationDetail');
