import {
  type Application,
  fetchApplication,
  listApplications,
  type PlacedApplication,
} from '../../../bank/shares.ts';
import { paintRows } from '../../../kit/rows/rows.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';
import { paintBids } from './bids.ts';
import { fetchOwn } from './ownRecords.ts';

/** Returns the customer's applications, or undefined after telling the customer why they can't be shown. */
export async function fetchApplications(): Promise<Application[] | undefined> {
  const found = await fetchOwn(listApplications);
  return found && (found.ipoDetail ?? []);
}

/** Fetches an application in full and shows it in an `ApplicationDetails`. */
export async function showApplication(
  { appRefNum, investorCategoryCode, issueSymbol }: Application,
  options?: CallOptions,
  /** When bidding for an issue ends, if that is known. */
  endOf?: (symbol: string) => string | undefined,
): Promise<PlacedApplication | undefined> {
  const request = { appRefNum, issueType: investorCategoryCode, schemeCode: issueSymbol };
  const reply = await callBank(fetchApplication, { asbaWebService: { request } }, options);
  if (!reply) return undefined;
  const found = reply.asbaWebService.response;
  const end = endOf?.(issueSymbol);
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
