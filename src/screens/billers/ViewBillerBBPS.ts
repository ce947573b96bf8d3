import { fernlight } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { detailsViews } from './shared/details.ts';
import { allowsAutopay, isAutomatic, keepForNextScreen } from './shared/registrations.ts';

export const { viewDetailsofBiller, backPressed } = detailsViews('ManageBillerBBPS', (registration) => {
  keepForNextScreen(registration, 'ViewBillerBBPS');
  showIf(isAutomatic(registration), 'stopAutopay');
  showIf(isAutomatic(registration) || allowsAutopay(registration.billerObj), 'modifyAutopay');
});

export const clickofStop = (): void => fernlight.util.launchScreen('AutoPayment_Stop', 9);
export const clickofModify = (): void => fernlight.util.launchScreen('AutoPayment_Modify', 9);

export { showRegistered as ViewBillerBBPS_Shown, showRegistered } from './shared/registrationList.ts';
