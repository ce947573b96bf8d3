import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { offerModules } from '../../shell/availability.ts';
import { openScreen } from '../../shell/screens.ts';

const payTo = (kind: string) => ({
  open: () => {
    store('TRANSFERFRONT', kind);
    openScreen('TransferPayeeList');
  },
});

offerModules({
  CTL: {
    event: ['transfer_limit', 'transfer_limit_click'],
    open: () => fernlight.app.launchChangeTransferLimit(),
  },
  TransferOwnAcc: { open: () => openScreen('TransferOwnAcc') },
  TransferOtherAcc: payTo('OTHER'),
  TransferWithin: payTo('WITHIN'),
  TransferImpsMmid: payTo('MMID'),
});
