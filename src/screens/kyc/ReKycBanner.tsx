import { Button } from '../../kit/button/Button.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { completeReKycNavigationScreen } from './entries.ts';

/** Shown on the dashboard while the bank requires a new KYC. */
export function ReKycBanner() {
  return (
    <div class="rekyc-banner">
      <Notice id="Complete_KYC_main_div" look="warning" hidden>
        Your KYC is due.
        <Button look="quiet" run={completeReKycNavigationScreen}>
          Renew it now
        </Button>
      </Notice>
    </div>
  );
}
