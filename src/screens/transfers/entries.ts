/*
 * Registers what each transfer entry of the shell opens, and publishes one more opener on the app
 * object. Opening a transfer to a payee goes through the payee list, with a letter that selects
 * the kind.
 */
import { listAgencyAccounts } from '../../bank/agencyPayments.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { offerModules } from '../../shell/availability/modules.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { payeesToPay } from '../payees/shared/screens.ts';
import { agencyPayments } from './shared/screens.ts';

offerModules({
  CTL: {
    event: ['transfer_limit', 'transfer_limit_click'],
    // The arrow looks the function up on each call, so it need not exist yet when this module
    // loads.
    open: () => fernlight.app.launchChangeTransferLimit(),
  },
  TransferOwnAcc: { open: () => openScreen('TransferOwnAcc') },
  TransferOtherAcc: { open: () => payeesToPay.open('O') },
  TransferWithin: { open: () => payeesToPay.open('W') },
  TransferImpsMmid: { open: () => payeesToPay.open('M') },
});

/** Opens the payments of government agencies that await the customer's approval. */
function callinitPRMSEPA(): Promise<void> {
  return openService({
    service: listAgencyAccounts,
    body: () => ({ DepositLoanInitReq: { Type: 'INIT' } }),
    // A missing response, a missing list and an empty list all give the message; one account is
    // enough to return undefined.
    refuse: ({ PFMSAuthorizationResp: { response } }) =>
      response?.CASAAccountArray?.length
        ? undefined
        : 'No eligible deposit accounts found. Kindly contact our Customer support (or) our nearest branch for further assistance.',
    screen: agencyPayments,
    given: ({ PFMSAuthorizationResp: { response } }) => response?.CASAAccountArray ?? [],
  });
}

publish(fernlight.app, { callinitPRMSEPA });
