import { wayBack } from '../../kit/views/wayBack.ts';
import { retrieve } from '../../runtime/store.ts';
import { returnTo } from '../../shell/screens.ts';
import { showDematStatement } from './shared/statements.ts';

export function load_DEMATBillDetails(): void {
  const { custId: subject } = Qzr.custDetails;
  void showDematStatement(
    'bill',
    { subject, DATETIMESTAMP: null, fldNarration: retrieve('DEMATBILL') ?? '' },
    { paint: true, afterFailure: (code) => code !== 'PLQ-NETWORKERROR' && back() },
  );
}

export function back(): void {
  returnTo('BillingStatement');
}

export const backPressed = wayBack(back);
