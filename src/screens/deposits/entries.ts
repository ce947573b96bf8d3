import { fetchLoanAccounts } from '../../bank/depositLoans.ts';
import {
  type AccountPairs,
  closureAnswer,
  fetchRecurringClosures,
  fetchTermClosures,
  fetchTopUps,
} from '../../bank/depositServices.ts';
import {
  fetchCombinedParameters,
  fetchRecurringParameters,
  fetchTermParameters,
  type OpeningParameters,
} from '../../bank/deposits.ts';
import type { RequestOf, Service } from '../../bank/service.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import './shared/nominees.ts';
import './taxEntries.ts';

belongsTo('customer', {
  members: () => ({
    // Each screen has its own member here: a screen that a link has covered still needs it when the customer returns.
    FD: {},
    RD: {},
    form15GH: {},
    DepositLoan: {},
    PreClosureDepositLoan: {},
    RepaymentLoan: {},
  }),
});

/**
 * What the customer should know before opening a deposit. They read one notice at a time, and can carry on all the
 * same.
 */
function noticeOf({ EMAIL, EmailMsg, PAN, PANMsg }: OpeningParameters): string | undefined {
  if (EMAIL === 'N') return EmailMsg;
  return PAN === 'N' ? PANMsg : undefined;
}

interface Kind {
  service: Service<
    { depositValReq: { type: 'FD' | 'RD' } },
    { depositValRes: { Response: OpeningParameters } }
  >;
  screen: string;
  event: string;
}

const kinds: Record<'FD' | 'RD', Kind> = {
  FD: { service: fetchTermParameters, screen: 'OpenFD', event: 'open_fd' },
  RD: { service: fetchRecurringParameters, screen: 'OpenRD', event: 'open_rd' },
};

/** Fetches the options for opening a term or recurring deposit, and opens its screen. */
function PreLaunchDepositValidator(type: keyof typeof kinds, callId: string = type): Promise<void> {
  const { service, screen, event } = kinds[type];
  return openService({
    event: [event, `${event}_click`],
    service,
    body: () => ({ depositValReq: { type } }),
    options: { callId },
    keep({ depositValRes }) {
      Qzr[type].Params = depositValRes.Response;
    },
    notice: ({ depositValRes }) => noticeOf(depositValRes.Response),
    screen,
  });
}

/** The same for the deposit that is opened by its maturity value. */
function callTwinHarvest(): Promise<void> {
  return openService({
    event: ['twin_harvest', 'twin_harvest_click'],
    service: fetchCombinedParameters,
    body: () => ({ TVHServiceReq: {}, appVersion: fernlight.plugin.getAppversion() }),
    options: { paint: true },
    keep({ TVHServiceRes }) {
      Qzr.TwinHarvest = TVHServiceRes.response;
    },
    notice: ({ TVHServiceRes }) => noticeOf(TVHServiceRes.response),
    screen: 'TwinHarvest',
  });
}

/** Without a deposit, or an account to go with it, there is nothing to do. */
const refuseWithout = ({ DepositAccList, DebitAccList }: AccountPairs): string | undefined =>
  DepositAccList?.length && DebitAccList?.length ? undefined : 'You are not allowed for this transaction.';

const topUps = {
  FLEXI_TOPUP: { screen: 'RD_FlexTopup', event: 'flexi_rd_topup', member: 'FlexiTopUp' },
  ADVANCE_TOPUP: { screen: 'RD_AdvancePayment', event: 'rd_advance_payment', member: 'AdvanceTopUp' },
};

/** Fetches the recurring deposits that accept more than their instalments. */
function PreLaunchFlexiTopup(modeType: keyof typeof topUps): Promise<void> {
  const { screen, event, member } = topUps[modeType];
  return openService({
    event: [event, `${event}_click`],
    service: fetchTopUps,
    body: () => ({ RDTopUpValReq: { modeType, ValType: 'INIT' } }),
    options: { callId: modeType },
    refuse: ({ RDTopUpValRes }) => refuseWithout(RDTopUpValRes.response),
    keep({ RDTopUpValRes }) {
      Qzr.RD[member] = RDTopUpValRes.response;
    },
    screen,
  });
}

/** `member` is the part of the shared state that holds the accounts. */
const closures = {
  FD: { service: fetchTermClosures, member: 'ClosureAccObj', event: 'td_closure' },
  RD: { service: fetchRecurringClosures, member: 'Closure', event: 'rd_closure' },
};

/** Fetches the deposits that can be closed early. `ActiveAccNo` is the one that the customer tapped. */
function openClosure(depositType: keyof typeof closures, ActiveAccNo: string): Promise<void> {
  const { service, member, event } = closures[depositType];
  const request = { depositType, ValType: 'INIT' as const };
  return openService({
    event: [event, `${event}_click`],
    service,
    body: (): RequestOf<typeof service> => ({
      NewVersion: 'Y',
      ...(depositType === 'FD' ? { TDRedemptionValReq: request } : { RDRedemptionValReq: request }),
    }),
    refuse(reply) {
      const response = closureAnswer(reply).response;
      const { DepositAccList = [] } = response;
      const isListed = !ActiveAccNo || DepositAccList.some(({ Accountno }) => Accountno === ActiveAccNo);
      return refuseWithout(response) ?? (isListed ? undefined : 'This deposit cannot be closed in the app.');
    },
    keep(reply) {
      const response = closureAnswer(reply).response;
      Object.assign(Qzr[depositType], {
        [member]: { ...response, ActiveAccNo },
        Feedback: response.FeedbackDetails,
      });
    },
    screen: `${depositType}_Redemption`,
  });
}

function DepositLoanInitCall(): Promise<void> {
  return openService({
    event: ['deposit_loan', 'deposit_loan_click'],
    service: fetchLoanAccounts,
    body: () => ({ DepositLoanInitReq: { Type: 'INIT' } }),
    options: { paint: true },
    screen: 'DepositLoanMenu',
  });
}

const common = {
  callTDRedemptionValidator: (account = '') => openClosure('FD', account),
  callRDRedemptionVal: (account = '') => openClosure('RD', account),
};
publish(fernlight.app.common, common);
publish(fernlight.app, {
  PreLaunchDepositValidator,
  DepositMenu: {
    PreLaunchRDVal: () => PreLaunchDepositValidator('RD', 'OPENRD'),
    callTwinHarvest,
    PreLaunchFlexiTopup,
    DepositLoanInitCall,
  },
});
type PublishedCommon = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends PublishedCommon {}
}
