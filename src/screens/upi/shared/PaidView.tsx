import { Button } from '../../../kit/button/Button.tsx';
import { OrderResult } from '../../../kit/order/OrderScreen.tsx';
import { AfterResult } from '../../../kit/result/ResultView.tsx';
import { sharePayment } from './paidView.ts';

export function PaidView() {
  return (
    <OrderResult next={[{ label: 'New transfer', run: 'restart', after: ['success'] }]}>
      <SharePaid />
    </OrderResult>
  );
}

export function SharePaid() {
  return (
    <AfterResult verdicts={['success']}>
      <Button look="quiet" icon="share" run={sharePayment}>
        Share
      </Button>
    </AfterResult>
  );
}
