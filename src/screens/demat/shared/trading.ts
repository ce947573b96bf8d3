import { proveToBroker } from '../../../bank/demat.ts';
import { tellRefusal } from '../../../kit/authorise/sendOnce.ts';
import { order } from '../../../kit/order/order.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';

/** Shared by both ways to a broker. Nothing is ordered here: the bank only checks the customer's identity. */
export const proofFor = (screen: string) =>
  order(proveToBroker(screen), {
    request: () => ({ Request: {} }),
    kind: 'inquiry',
    events: { submitted: ['open_trading_account_authentication', 'open_trad_acct_auth_click'] },
    refused: (outcome) => async () => {
      await tellRefusal(outcome);
      openScreen('OpenTradingAccount');
    },
  });
