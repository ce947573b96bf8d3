/*
 * Opens the deposit screens, each after the bank has answered a first request. An entry describes
 * its case to `openService`: the events to report, the service, the request body and the screen,
 * and where needed a notice, a reason to refuse and the part of the reply that the screen is
 * given. The entries are published under `fernlight.app`, by the paths that menu.ts names as
 * strings in `run`, so a key renamed here must be renamed there too. Publishing happens on import.
 */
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
import type { Notice, RequestOf, Service } from '../../bank/service.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { notAllowed } from '../../shell/accounts/debit.ts';
import type { ScreenWith } from '../../shell/navigation/given.ts';
import {
  advancePayment,
  closing,
  combinedDeposit,
  flexiTopUp,
  recurringDeposit,
  termDeposit,
} from './shared/screens.ts';
import './taxEntries.ts';

/**
 * What the customer should know before opening a deposit. They read one notice at a time, and can carry on all the
 * same.
 */
function noticeOf({ EMAIL, EmailMsg, PAN, PANMsg }: OpeningParameters): string | undefined {
  // The e-mail address comes first: a customer who lacks both reads only `EmailMsg`. Only an exact
  // 'N' gives a notice; a missing flag counts as nothing to report.
  if (EMAIL === 'N') return EmailMsg;
  return PAN === 'N' ? PANMsg : undefined;
}

/**
 * Term and recurring deposits share this request and the outer form of the reply, and differ only
 * in `Parameters`.
 */
type ParameterService<Parameters> = Service<
  { depositValReq: { type: 'FD' | 'RD' } },
  { depositValRes: { Response: Parameters } }
>;

/**
 * `Parameters` ties the service to the screen, so the compiler checks that what the bank answers
 * is what the screen takes.
 */
function openOpening<Parameters extends OpeningParameters>(
  type: 'FD' | 'RD',
  service: ParameterService<Parameters>,
  screen: ScreenWith<Parameters>,
  callId: string,
): Promise<void> {
  const event = `open_${type.toLowerCase()}`;
  return openService({
    event: [event, `${event}_click`],
    service,
    body: () => ({ depositValReq: { type } }),
    options: { callId },
    notice: ({ depositValRes }) => noticeOf(depositValRes.Response),
    screen,
    given: ({ depositValRes }) => depositValRes.Response,
  });
}

/** Fetches the options for opening a term or recurring deposit, and opens its screen. */
function openNewDeposit(type: 'FD' | 'RD', callId: string = type): Promise<void> {
  // Each branch settles `Parameters` for its own service and screen; a single call with a mixed
  // pair would lose that check.
  return type === 'FD'
    ? openOpening(type, fetchTermParameters, termDeposit, callId)
    : openOpening(type, fetchRecurringParameters, recurringDeposit, callId);
}

/** The same for the deposit that is opened by its maturity value. */
function callTwinHarvest(): Promise<void> {
  return openService({
    event: ['twin_harvest', 'twin_harvest_click'],
    service: fetchCombinedParameters,
    body: () => ({ TVHServiceReq: {}, appVersion: fernlight.plugin.getAppversion() }),
    // The inner member is `response` here, but `Response` in the replies for term and recurring
    // deposits.
    notice: ({ TVHServiceRes }) => noticeOf(TVHServiceRes.response),
    screen: combinedDeposit,
    given: ({ TVHServiceRes }) => TVHServiceRes.response,
  });
}

/** Without a deposit, or an account to go with it, there is nothing to do. */
function refuseWithout({ DepositAccList, DebitAccList }: AccountPairs): Notice | undefined {
  // A missing list counts like an empty one. Deposits are checked first, so a customer with
  // neither deposit nor account reads 'No suitable deposit'.
  if (!DepositAccList?.length) return notAllowed('No suitable deposit');
  return DebitAccList?.length ? undefined : notAllowed();
}

/**
 * The keys do double duty: the menu passes them as arguments, and the bank receives them as
 * `modeType`.
 */
const topUps = {
  FLEXI_TOPUP: { screen: flexiTopUp, event: 'flexi_rd_topup' },
  ADVANCE_TOPUP: { screen: advancePayment, event: 'rd_advance_payment' },
};

/** Fetches the recurring deposits that accept more than their instalments. */
function PreLaunchFlexiTopup(modeType: keyof typeof topUps): Promise<void> {
  const { screen, event } = topUps[modeType];
  return openService({
    event: [event, `${event}_click`],
    service: fetchTopUps,
    body: () => ({ RDTopUpValReq: { modeType, ValType: 'INIT' } }),
    options: { callId: modeType },
    refuse: ({ RDTopUpValRes }) => refuseWithout(RDTopUpValRes.response),
    screen,
    given: ({ RDTopUpValRes }) => RDTopUpValRes.response,
  });
}

const closures = {
  FD: { service: fetchTermClosures, event: 'td_closure' },
  RD: { service: fetchRecurringClosures, event: 'rd_closure' },
};

/** Fetches the deposits that can be closed early. */
function openClosure(depositType: keyof typeof closures, tapped: string): Promise<void> {
  const { service, event } = closures[depositType];
  // Without `as const`, `ValType` would widen to string. 'INIT' asks for the lists; closure.ts
  // later sends 'VALIDATE' for the chosen pair.
  const request = { depositType, ValType: 'INIT' as const };
  return openService({
    event: [event, `${event}_click`],
    service,
    options: { callId: tapped },
    // The member's name depends on the type: 'FD' sends `TDRedemptionValReq`, 'RD' sends
    // `RDRedemptionValReq`, each around the same request.
    body: (): RequestOf<typeof service> => ({
      NewVersion: 'Y',
      ...(depositType === 'FD' ? { TDRedemptionValReq: request } : { RDRedemptionValReq: request }),
    }),
    refuse(reply) {
      const response = closureAnswer(reply).response;
      const { DepositAccList = [] } = response;
      // An empty `tapped` means that no particular deposit was asked for, so nothing has to be
      // listed. If '123' was tapped and only '456' is in the list, the customer is sent to the
      // branch, unless `refuseWithout` has a more general reason.
      const isListed = !tapped || DepositAccList.some(({ Accountno }) => Accountno === tapped);
      return (
        refuseWithout(response) ??
        (isListed ? undefined : 'This deposit cannot be closed in the app. Please ask your branch.')
      );
    },
    screen: closing[depositType],
    // `tapped` travels with the reply so that closure.ts can preselect that deposit.
    given: (reply) => ({ ...closureAnswer(reply).response, tapped }),
  });
}

function DepositLoanInitCall(): Promise<void> {
  return openService({
    event: ['deposit_loan', 'deposit_loan_click'],
    service: fetchLoanAccounts,
    body: () => ({ DepositLoanInitReq: { Type: 'INIT' } }),
    screen: 'DepositLoanMenu',
  });
}

publish(fernlight.app.common, {
  // The menu passes no account, which becomes '' and leaves the choice to the customer.
  callTDRedemptionValidator: (account = '') => openClosure('FD', account),
  callRDRedemptionVal: (account = '') => openClosure('RD', account),
});
publish(fernlight.app, {
  PreLaunchDepositValidator: openNewDeposit,
  DepositMenu: {
    // 'OPENRD' replaces the call id 'RD' that `openNewDeposit` would otherwise derive from the
    // type.
    PreLaunchRDVal: () => openNewDeposit('RD', 'OPENRD'),
    callTwinHarvest,
    PreLaunchFlexiTopup,
    DepositLoanInitCall,
  },
});
