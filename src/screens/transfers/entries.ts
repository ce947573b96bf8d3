import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { offerModules } from '../../shell/availability.ts';

const payTo = (kind: string) => ({
  open: () => {
    store('TRANSFERFRONT', kind);
    fernlight.util.launchScreen('TransferPayeeList', 9);
  },
});

offerModules({
  CTL: {
    event: ['transfer_limit', 'transfer_limit_click'],
    open: () => fernlight.app.launchChangeTransferLimit(),
  },
  TransferOwnAcc: { open: () => fernlight.util.launchScreen('TransferOwnAcc', 9) },
  TransferOtherAcc: payTo('OTHER'),
  TransferWithin: payTo('WITHIN'),
  TransferImpsMmid: payTo('MMID'),
});
