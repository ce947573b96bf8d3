import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import type { AccountRecord } from '../../shell/accounts/record.ts';
import type { FailureRules } from '../../shell/callBank.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import './nomineeEntry.ts';
import './taxEntries.ts';

belongsTo('customer', {
  members: () => ({
    FD: {},
    RD: {},
    form15GH: {},
    DepositLoan: {},
    PreClosureDepositLoan: {},
    RepaymentLoan: {},
  }),
});

/** What the customer should know before a deposit is opened. */
interface Notices {
  EMAIL?: string;
  EmailMsg?: string;
  PAN?: string;
  PANMsg?: string;
}

/** He hears of one at a time, and goes on all the same. */
function noticeOf({ EMAIL, EmailMsg, PAN, PANMsg }: Notices): string | undefined {
  if (EMAIL === 'N') return EmailMsg;
  return PAN === 'N' ? PANMsg : undefined;
}

const kinds = {
  FD: { service: 'RDServiceValidator', screen: 'OpenFD', event: 'open_fd' },
  RD: { service: 'RDInitServiceValidator', screen: 'OpenRD', event: 'open_rd' },
};

/** Fetches what a term or a recurring deposit can be opened with, and opens its screen. */
function PreLaunchDepositValidator(type: keyof typeof kinds, callId: string = type): Promise<void> {
  const { service, screen, event } = kinds[type];
  return openService({
    event: [event, `${event}_click`],
    service,
    body: () => ({ depositValReq: { type } }),
    options: {
      callId,
      result: { node: 'depositValRes', status: 'Status', otherCode: 'error' },
      failure: { any: ['QZR-LOGIN-TECH'] },
    },
    needs: 'Response',
    keep({ Response: Params }) {
      Qzr[type] = { Params };
    },
    notice: ({ Response }) => noticeOf(Response),
    screen,
  });
}

/** The same for the deposit that is opened for what it will be worth in the end. */
function callTwinHarvest(): Promise<void> {
  return openService({
    event: ['twin_harvest', 'twin_harvest_click'],
    service: 'TwinHarvestDepositInit',
    body: () => ({ TVHServiceReq: {}, appVersion: fernlight.plugin.getAppversion() }),
    options: { callId: '', paint: true, result: { node: 'TVHServiceRes' } },
    needs: 'response',
    keep({ response }) {
      Qzr.TwinHarvest = response;
    },
    notice: ({ response }) => noticeOf(response),
    screen: 'TwinHarvest',
  });
}

interface Accounts {
  DepositAccList?: AccountRecord[];
  DebitAccList?: AccountRecord[];
}

/** Without a deposit, or without an account to go with it, there is nothing to do. */
const refuseWithout = ({ response }: { response?: Accounts }): string | undefined =>
  response?.DepositAccList?.length && response.DebitAccList?.length
    ? undefined
    : 'You are not allowed for this transaction.';

const topUps = {
  FLEXI_TOPUP: { screen: 'RD_FlexTopup', event: 'flexi_rd_topup', member: 'FlexiTopUp' },
  ADVANCE_TOPUP: { screen: 'RD_AdvancePayment', event: 'rd_advance_payment', member: 'AdvanceTopUp' },
};

/** Fetches the recurring deposits that more can be paid into than their instalments. */
function PreLaunchFlexiTopup(modeType: keyof typeof topUps): Promise<void> {
  const { screen, event, member } = topUps[modeType];
  return openService({
    event: [event, `${event}_click`],
    service: 'RDFlexiAdvanceTopUpValidator',
    body: () => ({ RDTopUpValReq: { modeType, ValType: 'INIT' } }),
    options: {
      callId: modeType,
      result: { node: 'RDTopUpValRes', status: 'status', otherCode: 'error' },
      failure: { any: ['QZR-LOGIN-TECH'] },
    },
    refuse: refuseWithout,
    keep({ response }) {
      Qzr.RD = { [member]: response };
    },
    screen,
  });
}

interface ClosureEntry {
  kind: 'TD' | 'RD';
  /** Member of the shared state that holds the accounts. */
  member: string;
  refusal: 'information' | 'error';
  failure?: FailureRules;
}

const closures: Record<'FD' | 'RD', ClosureEntry> = {
  FD: { kind: 'TD', member: 'ClosureAccObj', refusal: 'information' },
  RD: { kind: 'RD', member: 'Closure', refusal: 'error', failure: { any: ['QZR-LOGIN-TECH'] } },
};

/** Fetches the deposits that can be closed before their end. `ActiveAccNo` is the one that the customer has tapped. */
function openClosure(depositType: keyof typeof closures, ActiveAccNo: string): Promise<void> {
  const { kind, member, refusal, failure } = closures[depositType];
  const event = `${kind.toLowerCase()}_closure`;
  return openService({
    event: [event, `${event}_click`],
    service: kind === 'TD' ? 'TDRedemptionValidator' : 'RDRedemptionValidator',
    body: () => ({ NewVersion: 'Y', [`${kind}RedemptionValReq`]: { depositType, ValType: 'INIT' } }),
    options: {
      callId: '',
      result: {
        node: `${kind}RedemptionValRes`,
        status: 'status',
        otherCode: refusal,
        otherStatus: 'own text',
      },
      failure,
    },
    refuse(answer) {
      const { DepositAccList = [] } = answer.response ?? {};
      const isListed =
        !ActiveAccNo || DepositAccList.some(({ Accountno }: AccountRecord) => Accountno === ActiveAccNo);
      return refuseWithout(answer) ?? (isListed ? undefined : 'This deposit cannot be closed in the app.');
    },
    keep({ response }) {
      Qzr[depositType] = { [member]: { ...response, ActiveAccNo }, Feedback: response.FeedbackDetails };
    },
    screen: `${depositType}_Redemption`,
  });
}

function DepositLoanInitCall(): Promise<void> {
  return openService({
    event: ['deposit_loan', 'deposit_loan_click'],
    service: 'eDLInitValidator',
    body: () => ({ DepositLoanInitReq: { Type: 'INIT' } }),
    options: { callId: '', paint: true, result: { node: 'DepositLoanInitResp' } },
    screen: 'DepositLoanMenu',
  });
}

const app = { PreLaunchDepositValidator };
const common = {
  callTDRedemptionValidator: (account = '') => openClosure('FD', account),
  callRDRedemptionVal: (account = '') => openClosure('RD', account),
};
publish(fernlight.app, app);
publish(fernlight.app.common, common);
publish(fernlight.app, {
  DepositMenu: {
    PreLaunchRDVal: () => PreLaunchDepositValidator('RD', 'OPENRD'),
    callTwinHarvest,
    PreLaunchFlexiTopup,
    DepositLoanInitCall,
  },
});
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
