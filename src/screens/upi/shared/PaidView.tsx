import { Button } from '../../../kit/button/Button.tsx';
import { AfterResult, ResultView } from '../../../kit/result/ResultView.tsx';

export function PaidView() {
  return (
    <ResultView
      buttons={[
        { label: 'New transfer', run: 'restart', after: ['success'] },
        { label: 'Done', run: 'leave' },
      ]}
    >
      <SharePaid />
    </ResultView>
  );
}

export function SharePaid() {
  return (
    <AfterResult verdicts={['success']}>
      <Button look="quiet" icon="share" run="upicommon.sharePayment">
        Share
      </Button>
    </AfterResult>
  );
}
