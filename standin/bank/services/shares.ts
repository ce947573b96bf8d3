/*
 * Answers the app's requests about new shares: registering a demat account, listing the issues and
 * placing, changing or withdrawing bids. Each phone keeps its registrations and applications in
 * asbaOf, and the handlers change those arrays in place. The three bid orders first pass the MPIN
 * check in withMpin, then hold the request against the bank's own figures with agree, and only
 * then move money in the phone's ledger. Amounts travel and are kept as text, and become whole
 * hundredths for sums and comparisons.
 */
import type { ReplyOf } from '../../../src/bank/service.ts';
import {
  type Application,
  type Bid,
  type BidAccount,
  type BidLimits,
  type BidRequest,
  type BidService,
  changeBid,
  codeOf,
  fetchApplication,
  fetchTerms,
  type Issue,
  listApplications,
  listBidAccounts,
  listIssues,
  openBidding,
  type PlacedApplication,
  placeBid,
  register,
  removeRegistration,
  withdrawBid,
} from '../../../src/bank/shares.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { readPin } from '../../../src/shell/credentials/cipher.ts';
import { agree } from '../agree.ts';
import { checkPin } from '../checkPin.ts';
import { inDays } from '../days.ts';
import { credit, debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';

/**
 * A negative number of days gives a moment in the past, which is how an issue can be open already
 * or closed.
 */
const timeIn = (days: number, time: string): string => `${inDays(days, 'dd/MM/yyyy')} ${time}`;

const retail = { investerCategoryCodeStr: 'IND', investerCategoryDescStr: 'Retail investor' };
const employee = { investerCategoryCodeStr: 'EMP', investerCategoryDescStr: 'Employee of the company' };

/**
 * The pair holds the first and last day of bidding, counted from today: [-1, 2] opened yesterday
 * at 10:00 and closes in two days at 17:00.
 */
const offer = (
  issueSymbol: string,
  issueName: string,
  noOfBidsPerApp: string,
  [from, to]: [number, number],
  invrCatList: Issue['invrCatList'],
): Issue => ({
  issueSymbol,
  issueName,
  noOfBidsPerApp,
  invrCatList,
  issueStartDate: timeIn(from, '10:00:00'),
  issueEndDate: timeIn(to, '17:00:00'),
});

/** By the code of their kind. */
const issues: Record<string, () => Issue[]> = {
  // Each kind has a function and not a list, so that the dates are worked out again for each
  // request and do not age while the bank runs. The three offers cover an issue that is still to
  // open, one that is open and one that has closed.
  [codeOf('IPO')]: () => [
    offer('KAVERI', 'Kaveri Solar', '2', [3, 6], [retail]),
    offer('NILGIRI', 'Nilgiri Tea Estates', '3', [-1, 2], [retail, employee]),
    offer('MALABAR', 'Malabar Shipyard', '1', [-5, -2], []),
  ],
  [codeOf('RIGHTS')]: () => [offer('SAGARTEX', 'Sagar Textiles', '1', [-2, 5], [retail])],
};

/**
 * Looks through the issues of both kinds. A symbol that none of them has comes back as its own
 * name.
 */
const nameOf = (symbol: string): string =>
  Object.values(issues)
    .flatMap((list) => list())
    .find(({ issueSymbol }) => issueSymbol === symbol)?.issueName ?? symbol;

/** What differs from the usual limits, by issue. */
const ownLimits: Record<string, Partial<BidLimits>> = {
  KAVERI: { minBidRate: '310', maxBidRate: '325', maxBidAmnt: '16250' },
  SAGARTEX: {
    minBidRate: '20',
    maxBidRate: '20',
    minBidAmnt: '300',
    maxBidAmnt: '700',
    minNumOfShares: '10',
    sharesInMultiple: '10',
  },
};

/** Employees get a tenth off. */
function termsOf(issueSymbol: string, category?: string): BidLimits {
  // Later spreads win, so an issue's own limits replace the usual ones, and an issue without an
  // entry adds nothing. Keep the amounts in step with rate and number of shares: 50 shares at 100
  // make the usual 5000, and for KAVERI 50 shares at 325 make 16250.
  return {
    minBidRate: '95',
    maxBidRate: '100',
    minNumOfShares: '1',
    maxNumOfShares: '50',
    sharesInMultiple: '1',
    minBidAmnt: '95',
    maxBidAmnt: '5000',
    cutOffAplFlg: '1',
    ...ownLimits[issueSymbol],
    ...(category === 'EMP' && { discountFlag: '1', disType: '1', disTypeAmt: '10' }),
  };
}

interface Placed {
  row: Application;
  details: PlacedApplication;
  /**
   * The amount now held for this application. reblock works out the difference from it, so it has
   * to change together with the ledger.
   */
  blocked: string;
}

/**
 * Shared by all phones, so that two of them never get the same number. It starts at the number
 * that earlier() uses, and the first new application becomes ASBA70431.
 */
let lastApplication = 70_430;

/** A bid from before the demo. */
function earlier(): Placed {
  // 20 shares at 97.00 make 1940.00. The category is IND, without a discount, so both amounts are
  // equal, and the blocked amount below must match them.
  const bid: Bid = { bidPrice: '97.00', bidQuantity: '20', bidAmount: '1940.00', discountBidAmt: '1940.00' };
  return {
    row: {
      appRefNum: 'ASBA70430',
      issueName: 'Malabar Shipyard',
      appStatus: 'Sent to the exchange',
      investorCategoryCode: 'IND',
      issueSymbol: 'MALABAR',
      issueType: codeOf('IPO'),
    },
    details: {
      ...termsOf('MALABAR', 'IND'),
      depositoryName: 'NSDL',
      dpId: 'IN302814',
      clientId: '10293847',
      dpModeOperationcode: 'Single',
      issueName: 'Malabar Shipyard',
      acctNum: '50100012345678',
      bidDetails: { appBidList: [bid] },
    },
    blocked: '1940.00',
  };
}

/**
 * The first registration carries the customer's own name and PAN, because eASBACustRegCreate
 * demands the same of new ones. Its clientId is also the one in the earlier application.
 */
const asbaOf = perPhone(({ customer }) => ({
  registrations: [
    {
      depositoryName: 'NSDL',
      dpId: 'IN302814',
      clientId: '10293847',
      dpModeOperationcode: 'JOINT',
      firstAcctHolderName: customer.name,
      firstAcctHolderPanNumber: customer.pan,
      secondAcctHolderName: 'Ravi Rao',
      secondAcctHolderPanNumber: 'ACDPR5678G',
      thirdAcctHolderName: 'Meera Rao',
      thirdAcctHolderPanNumber: 'ADEPR9012H',
      emailId: '',
    },
  ] as BidAccount[],
  applications: [earlier()],
}));

/**
 * The given fields are spread after the flag, and a call without an argument sends the flag alone.
 */
const done = <Response extends object>(response = {} as Response) => ({
  asbaWebService: { response: { txnStatusFlg: '1', ...response } },
});
/**
 * A refusal of this kind is an ordinary reply with flag 0 and a text. The handler has to return
 * it, whereas refuse ends the request by itself.
 */
const refused = (errMsg: string) => ({ asbaWebService: { response: { txnStatusFlg: '0', errMsg } } });

type BidReply = ReplyOf<BidService>['twoFactorAuthRes'];

/** An order that is confirmed with the MPIN. */
function withMpin(
  _ordered: BidService,
  order: (request: BidRequest, phone: Phone) => Pick<BidReply, 'asbaWebService'>,
): Services[string] {
  return ({ twoFactorAuthReq: { PinNo, asbaWebService } }, phone): ReplyOf<BidService> => {
    const loginResponse = checkPin(phone.mpin, readPin(PinNo, phone.customer.custId));
    // A wrong MPIN returns before the order runs, so that neither the ledger nor the applications
    // change.
    if (loginResponse.status !== 'true') return { twoFactorAuthRes: { error: 'pin failed', loginResponse } };
    return { twoFactorAuthRes: { loginResponse, ...order(asbaWebService.request, phone) } };
  };
}

/**
 * Only the dearest bid of an application is blocked, not the sum of its bids. The amounts are
 * compared as numbers, since as text 950.00 would sort above 1940.00. The map makes a new array,
 * so sorting leaves the order of the request's bids alone.
 */
const largest = (bids: Bid[]): string =>
  bids
    .map(({ discountBidAmt }) => discountBidAmt)
    .sort((one, other) => hundredths(other) - hundredths(one))[0];

/** A bid costs its price for each of its shares, and employees get a tenth off. */
function checkBids(bids: Bid[], category: string): void {
  for (const bid of bids) {
    // Counting in hundredths keeps the product whole: 97.00 for 20 shares is 9700 * 20 = 194000,
    // or 1940.00.
    const amount = hundredths(bid.bidPrice) * Number(bid.bidQuantity);
    // For an employee 194000 becomes 174600, or 1746.00. Multiplying by 0.9 can leave a fraction
    // of a hundredth, which the rounding removes.
    const discounted = category === 'EMP' ? Math.round(amount * 0.9) : amount;
    // Both amounts come from the app, so they are worked out here again before largest relies on
    // discountBidAmt.
    agree(bid, { bidAmount: plainAmount(amount), discountBidAmt: plainAmount(discounted) });
  }
}

/**
 * The checks come first, then the new number, the debit and the record. Keep that order, so that a
 * request that fails a check leaves nothing behind.
 */
function bid(request: BidRequest, phone: Phone) {
  const { registration, issueSymbol, issueType, acctNum = '', appBidList = [] } = request;
  const { investerCatagory = '', applicationNumber } = request;
  const { applications, registrations } = asbaOf(phone);
  checkBids(appBidList, investerCatagory);
  agree(request, { customerId: phone.customer.custId, amountBlocked: largest(appBidList) });
  // The kept registration is found by clientId alone, which is why the rest of its fields are
  // compared as well.
  agree(registration!, registrations.find(({ clientId }) => clientId === registration?.clientId)!);
  const isRights = issueType === codeOf('RIGHTS');
  // A rights issue needs an application number and any other kind must come without one, so a
  // mismatch either way throws.
  if (isRights !== Boolean(applicationNumber)) throw new Error(`"${applicationNumber}" is no application`);
  // One application for each issue and phone. Withdrawing removes the row, after which the
  // customer can bid for the issue again.
  if (applications.some(({ row }) => row.issueSymbol === issueSymbol)) {
    return refused('The exchange has an application of yours for this issue already.');
  }
  lastApplication += 1;
  const appRefNum = `ASBA${lastApplication}`;
  const blocked = largest(appBidList);
  // The debit comes before the application is listed, so that if it throws, no application appears
  // without its money.
  debit(phone.ledger, acctNum, hundredths(blocked), `Blocked for ${appRefNum}`);
  const issueName = nameOf(issueSymbol);
  // New applications go to the front, so the list shows the latest first. The account number is
  // kept in the details because reblock settles with the same account later.
  applications.unshift({
    row: {
      appRefNum,
      issueName,
      appStatus: 'Applied',
      investorCategoryCode: investerCatagory,
      issueSymbol,
      issueType,
    },
    details: {
      ...termsOf(issueSymbol, investerCatagory),
      ...registration!,
      issueName,
      acctNum,
      bidDetails: { appBidList },
    },
    blocked,
  });
  return done({ appRefNum, amountBlocked: blocked });
}

/** Blocks the rest of what an application needs, or releases what it no longer needs. */
function reblock(phone: Phone, placed: Placed, amount = '0'): void {
  const { row, details, blocked } = placed;
  // With 1940.00 blocked, a change to 2000.00 debits another 60.00, and a change to 1500.00 gives
  // 440.00 back. A withdrawal passes no amount, so the default of 0 releases everything.
  const more = hundredths(amount) - hundredths(blocked);
  if (more > 0) debit(phone.ledger, details.acctNum, more, `Blocked for ${row.appRefNum}`);
  else credit(phone.ledger, details.acctNum, -more, `Released from ${row.appRefNum}`);
  // This writes to the kept application itself, and changeBid's reply reads the new amount from
  // it.
  placed.blocked = amount;
}

/**
 * Returns the kept object and not a copy, on which reblock and the withdrawal rely. An unknown
 * number ends in refuse, so callers need no check of their own.
 */
const findPlaced = (phone: Phone, appRefNum?: string): Placed =>
  asbaOf(phone).applications.find(({ row }) => row.appRefNum === appRefNum) ??
  refuse('0', 'There is no such application.');

/** What an order about an application must say. */
const identityOf = ({ row }: Placed): Partial<BidRequest> => ({
  issueSymbol: row.issueSymbol,
  issueType: row.issueType,
  investerCatagory: row.investorCategoryCode,
});

export const searchable: Searchable[] = [
  {
    name: 'New shares',
    action: 'E-Asba',
    words: 'ipo, new issue, apply for shares, asba, bid, application status',
  },
];

export const services: Services = {
  EASBABlockoutParam: answers(openBidding, () => ({ EASBABlockOutResp: { statusCode: '0' } })),
  eASBACustRegView: answers(listBidAccounts, (_request, phone) => {
    // A phone can reach an empty list by deleting its registrations, and then gets this text in
    // place of a list.
    const { registrations } = asbaOf(phone);
    if (registrations.length === 0) {
      refuse('0', 'Please create a client ID in ASBA Registration menu before placing a bid.');
    }
    return done({ registrationDetails: registrations });
  }),
  eASBACustRegCreate: answers(register, ({ asbaWebService: { request } }, phone) => {
    const { registrations } = asbaOf(phone);
    // The customer's id and mobile number are only checked, not kept with the registration.
    const { customerId: _id, mobileNumber: _mobile, ...registration } = request;
    const { custId, mobile, name, pan } = phone.customer;
    agree(request, {
      customerId: custId,
      mobileNumber: mobile,
      firstAcctHolderName: name,
      firstAcctHolderPanNumber: pan,
    });
    // The clientId has to stay unique, because bids and deletions find a registration by it alone.
    if (registrations.some(({ clientId }) => clientId === registration.clientId)) {
      return refused('This client ID is already registered.');
    }
    registrations.push(registration);
    return done({ successMsg: 'You can now bid for new shares with this demat account.' });
  }),
  eASBACustRegDelete: answers(removeRegistration, ({ asbaWebService: { request } }, phone) => {
    const { registrations } = asbaOf(phone);
    const place = registrations.findIndex(({ clientId }) => clientId === request.clientId);
    if (place < 0) return refused('There is no such registration.');
    // The e-mail address is left out of the comparison, while every other kept field takes part.
    const { emailId: _mail, ...registered } = registrations[place];
    agree(request, registered);
    registrations.splice(place, 1);
    // Not every success has a text.
    return done();
  }),
  eASBAGetIssueList: answers(listIssues, ({ asbaWebService: { issueType } }) => ({
    asbaWebService: { response: { issueList: { issueDtls: issues[issueType]() } } },
  })),
  eASBAGetInvestor: answers(fetchTerms, ({ asbaWebService: { request } }) =>
    done(termsOf(request.issueSymbol, request.investerCatagory)),
  ),
  eASBABidTwoFactorAuth: withMpin(placeBid, bid),
  eASBAIssueList: answers(listApplications, (_request, phone) =>
    done({ ipoDetail: asbaOf(phone).applications.map(({ row }) => row) }),
  ),
  eASBAIssueView: answers(fetchApplication, ({ asbaWebService: { request } }, phone) =>
    done(findPlaced(phone, request.appRefNum).details),
  ),
  eASBABidUpdateTwoFactorAuth: withMpin(changeBid, (request, phone) => {
    const { appRefNum, appBidList = [] } = request;
    const placed = findPlaced(phone, appRefNum);
    // The category comes from the kept application, so a changed bid is priced with the same
    // discount as the first one.
    checkBids(appBidList, placed.row.investorCategoryCode);
    agree(request, identityOf(placed));
    // Money moves before the new bids are stored, so a debit that throws leaves the old bids in
    // place.
    reblock(phone, placed, largest(appBidList));
    placed.details.bidDetails = { appBidList };
    return done({ appRefNum, amountBlocked: placed.blocked });
  }),
  eASBABidDeleteTwoFactorAuth: withMpin(withdrawBid, (request, phone) => {
    const placed = findPlaced(phone, request.appRefNum);
    agree(request, identityOf(placed));
    // Releases the whole blocked amount while the application still exists. The removal below
    // finds its place by identity, which works because findPlaced returned the object from this
    // same list.
    reblock(phone, placed);
    const { applications } = asbaOf(phone);
    applications.splice(applications.indexOf(placed), 1);
    return done();
  }),
};
