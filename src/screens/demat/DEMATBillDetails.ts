import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { showStatement } from './shared/statements.ts';

export function load_DEMATBillDetails(): void {
  const { custId: subject } = Qzr.custDetails;
  void showStatement(
    'bill',
    { subject, DATETIMESTAMP: null, fldNarration: retrieve('DEMATBILL') ?? '' },
    { paint: true, afterFailure: (code) => code !== 'PLQ-NETWORKERROR' && back() },
  );
}

export function back(): void {
  fernlight.util.launchScreen('BillingStatement', 10);
}

export const backPressed = wayBack(back);
