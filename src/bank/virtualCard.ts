import { allOf, codes, meant, type Reason, reasonOf, remarkOf, statuses } from './answers.ts';
import { type CardPinChange, type PinAnswer, pinSet } from './cards.ts';
import type { OrderService, Said, Service } from './service.ts';

/** What the services of the virtual cards need, besides their own data. */
interface App {
  AppVersion: string;
}

export interface VirtualCardAnswer extends Reason {
  Status: string;
  /** "1": the service has run and says no. */
  StatusCode: string;
}

const told = ({ Status, StatusCode, ...answer }: VirtualCardAnswer): Said => ({
  verdict: allOf(meant(Status, statuses), meant(StatusCode, codes, 'failure')),
  ...reasonOf(answer),
});

export const checkOpen: Service<{ Type: 'INIT' }, Omit<VirtualCardAnswer, 'Status'> & { status: string }> = {
  name: 'VirtualDebitCardInit',
  callId: '',
  says({ status, ...answer }) {
    const said = told({ ...answer, Status: status });
    // Only a service that is down is an error.
    const isRemark = status === 'success' && answer.ErrorCode !== 'VYL-SER-DOWN';
    return isRemark ? { ...said, ...remarkOf(answer) } : said;
  },
};

/** For which accounts the customer can have a virtual card, and of which kinds. Several are joined by commas. */
export const fetchOffer: Service<
  App & { Type: 'APPLY' },
  VirtualCardAnswer & { Response: { AccountNumbers: string; CardVariant: string; CustomerName: string } }
> = { name: 'VirtualDebitCardInit', callId: '', says: told };

/** Whether an account can have one. A success may come with a reason why it can't. */
export const checkAccount: Service<
  App & { Type: 'VALIDATE'; AccountNo: string; CardType: string; CustomerName: string },
  VirtualCardAnswer
> = { name: 'VirtualDebitCardInit', callId: '', says: told };

export interface VirtualCard {
  maskedCardNumber: string;
  expiryDate: string;
  NameOnCard: string;
  /** "VISA CARD", "RUPAY CARD" or "MASTER CARD". */
  cardVariant: string;
  AccountNumber: string;
  referenceNumber: string;
  ProxyNumber: string;
}

export const fetchVirtualCards: Service<
  App,
  VirtualCardAnswer & { FinalResponse?: { CardDetails?: VirtualCard[] } }
> = {
  name: 'VirtualDebitCardFetchAPI',
  callId: '',
  says({ FinalResponse, ...answer }) {
    const said = told(answer);
    return said.verdict === 'success' && !FinalResponse?.CardDetails?.length ? { verdict: 'empty' } : said;
  },
};

export const fetchVirtualCard: Service<
  App & { referenceNumber: string; accountNumber: string; proxyNumber: string },
  VirtualCardAnswer & { CardDetails?: VirtualCard[] }
> = { name: 'VirtualDebitCardSwipeDetails', callId: '', says: told };

/** The accounts whose plastic cards can be tracked. */
export const fetchDispatchAccounts: Service<
  App & { Type: 'dispatch' },
  VirtualCardAnswer & { AccountListResponse?: { AccountNumber: string }[] }
> = { name: 'VirtualDebitCardDispatchAPI', callId: '', says: told };

interface Dispatch {
  DispatchStatus?: string;
  CourierName?: string;
  CourierNumber?: string;
  PanGendate?: string;
}

export const fetchDispatch: Service<
  App & { Type: 'submit'; AccountNumber: string },
  VirtualCardAnswer & { FinalResponse?: { dispatchAPIResponse?: Dispatch } }
> = { name: 'VirtualDebitCardDispatchAPI', callId: '', says: told };

const alias = 'VIRTUALDEBITCARD';

export interface IssuedCard extends VirtualCardAnswer {
  Maskedcardnumber: string;
  Expirydate: string;
  AccountHolderName: string;
  CardVarient: string;
  ReferenceNum: string;
  AccountNumber: string;
  MaxTxnLimit?: string;
  exectime?: string;
}

export const issueCard: OrderService<
  App & { Request: { CustomerName: string; AccountNo: string; CardVarient: string } },
  VirtualCardAnswer & Partial<IssuedCard>
> = {
  name: 'VirtualDebitCardThreeFactorAuth',
  changes: ['cards'],
  alias,
  names: ['launchVirtualDebitAuth', 'VDCvalAuthCB'],
  says: ({ exectime: time, ...answer }) => ({ ...told(answer), time }),
};

interface Secrets extends VirtualCardAnswer {
  Response?: { CardNumber: string; CVVValue: string };
}

export const revealCard: OrderService<
  App & { Request: { Type: 'CVVView'; RefNum: string; AccountNo: string } },
  Secrets
> = {
  name: 'VirtualDebitCardCVVTwoFactorAuth',
  changes: [],
  alias,
  says: ({ Response, ...answer }) => {
    const said = told(answer);
    return said.verdict === 'success' && !Response?.CardNumber ? { verdict: 'failure' } : said;
  },
};

export const setVirtualCardPin: OrderService<App & CardPinChange, PinAnswer> = {
  name: 'VirtualDebitCardSetPinThreeFactorAuth',
  changes: ['cards'],
  alias,
  names: ['launchSetPinAuthDiv', 'SetPINAuthCB'],
  says: pinSet,
};

/** Orders a plastic card instead of a virtual one. */
export const convertCard: OrderService<
  App & { Request: { ProxyNumber: string; RefNum: string; AccountNo: string } },
  VirtualCardAnswer
> = {
  name: 'ConvertPhysicalDebitCardTwoFactorAuth',
  changes: ['cards'],
  alias,
  names: ['launchConvertCardAuth', 'convertCardCB'],
  says: told,
};
