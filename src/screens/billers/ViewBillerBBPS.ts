import { fernlight } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { retrieve } from '../../runtime/store.ts';
import { detailsViews } from './shared/details.ts';
import { paintRegistrations } from './shared/registrationList.ts';
import { type HandedOver, handOver } from './shared/registrations.ts';

export const { viewDetailsofBiller, backPressed } = detailsViews('ManageBillerBBPS', (registration) => {
  handOver(registration, 'ViewBillerBBPS');
  const { deleterowCount }: HandedOver = retrieve('details');
  const offer = retrieve('VIEWPAYSTATUS')?.[Number(deleterowCount)]?.autopay_status;
  showIf(offer === 'Y', 'stopAutopay');
  showIf(offer === 'Y' || offer === 'N', 'modifyAutopay');
});

export function ViewBillerBBPS_Shown(): void {
  paintRegistrations();
}

export const clickofStop = (): void => fernlight.util.launchScreen('AutoPayment_Stop', 9);
export const clickofModify = (): void => fernlight.util.launchScreen('AutoPayment_Modify', 9);
