import { proveToBroker } from '../../../bank/demat.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import { tellRefusal } from '../../../kit/authorise/sendOnce.ts';
import { order } from '../../../kit/order/order.ts';
import { openScreen } from '../../../shell/screens.ts';

/** The customer has read why he couldn't prove who he is, and begins again with the brokers. */
async function startOver(outcome: Outcome): Promise<void> {
  await tellRefusal(outcome);
  Qzr.OnlineTradingAccDetails = {};
  openScreen('OpenTradingAccount');
}

/** What both ways to a broker have in common: the bank orders nothing there, it only knows who comes. */
export const proofFor = (screen: string) =>
  order(proveToBroker(screen), {
    request: () => ({ Request: {} }),
    kind: 'inquiry',
    events: { submitted: ['open_trading_account_authentication', 'open_trad_acct_auth_click'] },
    refused: (outcome) => () => startOver(outcome),
  });
