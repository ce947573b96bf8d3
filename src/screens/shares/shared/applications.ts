import {
  type Application,
  fetchApplication,
  type Issue,
  listApplications,
  type PlacedApplication,
} from '../../../bank/shares.ts';
import { paintRows } from '../../../kit/rows/rows.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';
import { paintBids } from './bids.ts';
import { fetchOwn } from './ownRecords.ts';

/** Returns the customer's applications, or undefined after telling the customer why they can't be shown. */
export async function fetchApplications(): Promise<Application[] | undefined> {
  const found = await fetchOwn(listApplications);
  return found && (found.ipoDetail ?? []);
}

/** Keeps the tapped application, for the view that shows it in full. */
export const keepApplication = (application: object): void =>
  store('EASBA_IPO_DETAIL', JSON.stringify(application));

export const keptApplication = (): Application | undefined => {
  const kept = retrieve('EASBA_IPO_DETAIL');
  return kept ? JSON.parse(kept) : undefined;
};

/** When bidding for an issue ends, if that is known. */
function endOf(symbol: string | undefined): string | undefined {
  const { issueDtls = [] }: { issueDtls?: Issue[] } = JSON.parse(retrieve('CHECKGetIssueList') || '{}');
  return issueDtls.find(({ issueSymbol }) => issueSymbol === symbol)?.issueEndDate;
}

/** Fetches the kept application and shows it in an `ApplicationDetails`. */
export async function showApplication(options?: CallOptions): Promise<PlacedApplication | undefined> {
  const { appRefNum, investorCategoryCode, issueSymbol } = keptApplication() ?? {};
  const request = { appRefNum, issueType: investorCategoryCode, schemeCode: issueSymbol };
  const reply = await callBank(fetchApplication, { asbaWebService: { request } }, options);
  if (!reply) return undefined;
  const found = reply.asbaWebService.response;
  const end = endOf(issueSymbol);
  paintRows('applicationRows', [
    ['IPO Details', found.issueName],
    ['From Account No', found.acctNum],
    ['Depository Name', found.depositoryName],
    ['Client ID', found.clientId],
    found.depositoryName === 'NSDL' && ['DP ID', found.dpId],
    ['Mode of Operation', found.dpModeOperationcode],
    end !== undefined && ['Bids until', momentText(end)],
  ]);
  paintBids('placedBid', found.bidDetails?.appBidList ?? [], found);
  return found;
}
