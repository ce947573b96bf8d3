import { proveToPartner } from '../../bank/investments.ts';
import { order, orderFlow } from '../../kit/order/order.ts';

/** The script of a `ProofScreen`: asks for the MPIN, then opens the partner's page. */
export function proofScreen(Type: 'MUTUALFUND' | 'SGB', open: () => Promise<void>) {
  const { proceed, backPressed } = orderFlow({
    steps: [
      'proof',
      order(proveToPartner, { request: () => ({ Type }), kind: 'inquiry' }),
      async () => {
        await open();
        return false;
      },
    ],
    rows: () => [],
  });
  return {
    proceed,
    backPressed,
    shown: (): void => void proceed(),
  };
}
