import { fernlight } from '../../runtime/namespace.ts';
import { offerModules } from '../../shell/availability.ts';
import { openScreen } from '../../shell/screens.ts';
import { payeesToPay } from '../payees/shared/screens.ts';

offerModules({
  CTL: {
    event: ['transfer_limit', 'transfer_limit_click'],
    open: () => fernlight.app.launchChangeTransferLimit(),
  },
  TransferOwnAcc: { open: () => openScreen('TransferOwnAcc') },
  TransferOtherAcc: { open: () => payeesToPay.open('O') },
  TransferWithin: { open: () => payeesToPay.open('W') },
  TransferImpsMmid: { open: () => payeesToPay.open('M') },
});
