import { type BankFile, codes, given, meant, type Reason, statuses } from './answers.ts';
import type { CustomerId, UserId } from './ids.ts';
import { notTaken, type PaymentAnswer, readPaid } from './paid.ts';
import type { ChangeService, ConfirmedService, OrderService, Said, Service } from './service.ts';

/** A payment network. NEFT and RTGS aren't always open. */
export type Network = 'IMPS' | 'NEFT' | 'RTGS';

/** Whether a network accepts payments now. */
export const askNetwork: Service<
  { appId: string; transtype: Network },
  { Status: string; Response?: { blockOutParam: string; blockOutMsg?: string }; ErrorMessage?: string }
> = {
  name: 'NEFT_RTGS_BlockOut',
};

/** The most that the bank charges for sending an amount. */
export const fetchCharge: Service<
  { channel: 'MOBILE'; transactionType: string; amount: string },
  { charge?: string }
> = {
  name: 'GetFTCharges',
  says: ({ charge }) => ({ verdict: given(charge, 'success') }),
};

/** A transfer, as every way of sending money takes it. */
export interface TransferOrder {
  CustId: CustomerId;
  UserId: UserId;
  FromAcc: string;
  FromAccType: string;
  ToAcc: string;
  ToAccType: string;
  TranAmt: string;
  TranType: string;
  Remarks: string;
  transactionType: string;
  /** Whom the bank notifies. */
  MobileNo?: string;
  Email?: string;
  payeeName?: string;
  /** For a payee at another bank. */
  ToMMID?: string;
  ToMobileNo?: string;
  Toifsc?: string;
  Fromifsc?: string;
  serviceTypeInterface?: string;
}

interface Sent extends PaymentAnswer {
  transUrnNo?: string;
  /** The network's status, in its own words. */
  impsStatus?: string;
}

const readSent = (answer: Sent): Said => readPaid(answer, answer.transUrnNo);

/** What the bank has sent has arrived only if the network says so. */
function readSentByImps(answer: Sent): Said {
  const said = readSent(answer);
  if (said.verdict !== 'success') return said;
  const network = meant(answer.impsStatus, statuses);
  return network === 'failure' ? { ...said, ...notTaken } : { ...said, verdict: network ?? 'pending' };
}

export type TransferService = OrderService<TransferOrder, Sent>;

const payByNetwork: ConfirmedService<TransferOrder, Sent> = {
  name: 'ThreeFactorAuth_ValidateTransferNEFT_RTGS',
  changes: [],
  says: readSent,
};

/** What carries out a transfer, by the route of the money. Each kind of transfer has its own alias. */
export const transferServices: Record<Network | 'withinBank', typeof payByNetwork> = {
  withinBank: { name: 'ThreeFactorAuth_ValidateTransaction', changes: [], says: readSent },
  IMPS: { name: 'ThreeFactorAuth_ValidateTransferIMPS', changes: [], says: readSentByImps },
  NEFT: payByNetwork,
  RTGS: payByNetwork,
};

/** The older service, which customers confirm with OTP and TPIN. */
export type OlderTransferService = ChangeService<
  Omit<TransferOrder, 'CustId' | 'UserId' | 'transactionType'>,
  { twoFactorAuthRes: Sent }
>;

export const transferWithTpin: OlderTransferService = {
  name: 'TransferAuth_Req',
  changes: [],
  says: ({ twoFactorAuthRes: answer }) => readSent(answer),
};

export const transferByImpsWithTpin: OlderTransferService = {
  name: 'TransferIMPSAuth_Req',
  changes: [],
  says: ({ twoFactorAuthRes: answer }) => readSentByImps(answer),
};

/** The bank's receipt of a transfer, as a text to share or as a picture to keep. */
export interface TransferReceipt {
  Type: 'S' | 'D';
  ShareText?: string;
  DownloadResponse?: BankFile;
}

export const writeReceipt: Service<
  {
    Type: TransferReceipt['Type'];
    TranscationType: 'W' | 'O' | 'M';
    OtherBankName: string | undefined;
    RequestTxnObj: { amount: string; payeeName?: string; ToAccNo?: string };
    Request3FResponse: { transUrnNo?: string };
    Appversion: string;
  },
  TransferReceipt & Reason & { statusCode: string; error?: string }
> = {
  name: 'DownloadShareInit',
  says: ({ statusCode, error, errorMessage }) => ({
    verdict: meant(statusCode, codes),
    reason: errorMessage,
    notice: error ? ['PLQ-INFO-001', error] : undefined,
  }),
};
