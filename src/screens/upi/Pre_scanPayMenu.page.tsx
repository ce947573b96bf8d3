/*
 * Offers two ways to scan and pay before login, by UPI or with a debit card, and leaves the
 * opening of either to `preScanAndPay`.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { preScanAndPay } from './Pre_scanPayMenu.ts';

export default (
  <Screen title="Scan & Pay" beforeLogin>
    <ListRow
      icon="upi"
      title="UPI QR code"
      detail="Pay anyone who shows you their code"
      run={preScanAndPay.preScanPayUPI}
    />
    <ListRow
      icon="qr"
      title="Bharat QR"
      detail="Pay a shop with your debit card"
      run={preScanAndPay.preScanPayBQR}
    />
  </Screen>
);
