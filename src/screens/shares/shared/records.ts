/*
 * Bids for new shares as the bank's service for them writes them. A list of one record arrives as that record.
 */

/** A company's first shares, or further ones for those who own some already. */
export type IssueKind = 'IPO' | 'RIGHTS';

/** What the requests call the kind. */
export const codeOf = (kind: IssueKind): string => (kind === 'IPO' ? '1' : '5');

/** A demat account that the customer bids with. */
export interface Registration {
  depositoryName: 'NSDL' | 'CDSL';
  /** "IN" and six digits; empty at CDSL. */
  dpId: string;
  clientId: string;
  /** "Single" or "JOINT". */
  dpModeOperationcode: string;
  firstAcctHolderName: string;
  firstAcctHolderPanNumber: string;
  secondAcctHolderName?: string;
  secondAcctHolderPanNumber?: string;
  thirdAcctHolderName?: string;
  thirdAcctHolderPanNumber?: string;
  emailId: string;
}

/** Who an investor is to the company, such as one of its employees. */
export interface Category {
  investerCategoryCodeStr: string;
  investerCategoryDescStr: string;
}

/** Shares that can be bid for. */
export interface Issue {
  issueSymbol: string;
  issueName: string;
  noOfBidsPerApp: string;
  invrCatList: Category | Category[];
  /** The first and the last moment for bids: "05/01/2027 10:00:00". */
  issueStartDate: string;
  issueEndDate: string;
}

/** What an investor may bid, and what he gets off the price. Amounts and numbers come as texts. */
export interface Terms {
  minBidRate: string;
  maxBidRate: string;
  minNumOfShares: string;
  maxNumOfShares: string;
  sharesInMultiple: string;
  minBidAmnt: string;
  maxBidAmnt: string;
  /** "1" where he may take whatever price comes out. */
  cutOffAplFlg?: string;
  /** 1 where there is a discount. */
  discountFlag?: string;
  /** 1 for a percentage; anything else for an amount on each share. */
  disType?: string;
  disTypeAmt?: string;
}

/** An application holds so many bids at most, each at a price of its own. */
export const places = [1, 2, 3];

export interface Bid {
  /** For one share. */
  bidPrice: string;
  bidQuantity: string;
  bidAmount: string;
  /** After the discount. */
  discountBidAmt: string;
}

/** An application in the customer's list. */
export interface Application {
  appRefNum: string;
  issueName: string;
  appStatus: string;
  investorCategoryCode: string;
  issueSymbol: string;
  /** As `codeOf` writes it. */
  issueType?: string;
}

/** An application in full. */
export interface PlacedApplication
  extends Terms,
    Pick<Registration, 'depositoryName' | 'clientId' | 'dpId' | 'dpModeOperationcode'> {
  issueName: string;
  acctNum: string;
  /** Missing once the bids are withdrawn. */
  bidDetails?: { appBidList: Bid | Bid[] };
}

/** What an order about a bid tells, beside the MPIN. Only a new one says who bids, and from which account. */
export interface BidRequest {
  customerId: string;
  issueSymbol: string;
  issueType: string;
  /** Code of the investor's category. */
  investerCatagory: string;
  /** The application that is changed or withdrawn. */
  appRefNum?: string;
  /** Of the form that the company has sent to those who own shares. */
  applicationNumber?: string;
  registration?: Registration;
  acctNum?: string;
  amountBlocked?: string;
  appBidList?: Bid[];
}

/** The bank's answer to such an order. */
export interface BidReply {
  twoFactorAuthRes?: {
    /** "pin failed" */
    error?: string;
    loginResponse?: object;
    asbaWebService?: { response: Answer & { amountBlocked?: string; appRefNum?: string } };
  };
}

/** How every answer says what has become of a request. */
export interface Answer {
  /** 1 when it was done. */
  txnStatusFlg?: string;
  successMsg?: string;
  errMsg?: string;
}
