/*
 * Opens either Positive Pay screen after asking the bank which accounts can use it. Both screens
 * start from the same response, so one function serves them and `kind` only selects the target. It
 * is also published for the menu, which calls it by name.
 */
import { openPositivePay } from '../../bank/cheques.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { notAllowed } from '../../shell/accounts/debit.ts';
import { chequeAccounts } from './shared/positivePay.ts';
import { knownCheques, newCheque } from './shared/screens.ts';

/** Opens a screen of positive pay. */
export function startPositivePay(kind: 'new' | 'known'): Promise<void> {
  return openService({
    service: openPositivePay,
    body: () => ({ CPPSServiceReq: { Type: 'INIT' } }),
    // Returning undefined lets the screen open. Without a cheque account in the response, the
    // result of `notAllowed` takes its place.
    refuse: ({ CPPSServiceRes: { response } }) =>
      chequeAccounts(response).length > 0 ? undefined : notAllowed(),
    screen: kind === 'new' ? newCheque : knownCheques,
    // The `!` only satisfies the type checker and adds no check at run time.
    given: ({ CPPSServiceRes }) => CPPSServiceRes.response!,
  });
}

// The menu reaches this as `common.callInitCCPS`, so the name must match there.
publish(fernlight.app.common, { callInitCCPS: startPositivePay });
