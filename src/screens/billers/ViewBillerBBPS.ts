import { allowsAutopay } from '../../bank/billerRecords.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { openScreen } from '../../shell/screens.ts';
import { detailsViews } from './shared/details.ts';
import { isAutomatic, keepForNextScreen } from './shared/registrations.ts';

export const { viewDetailsofBiller, backPressed } = detailsViews('ManageBillerBBPS', (registration) => {
  keepForNextScreen(registration, 'ViewBillerBBPS');
  showIf(isAutomatic(registration), 'stopAutopay');
  showIf(isAutomatic(registration) || allowsAutopay(registration.billerObj), 'modifyAutopay');
});

export const clickofStop = (): void => openScreen('AutoPayment_Stop');
export const clickofModify = (): void => openScreen('AutoPayment_Modify');

export { showRegistered as ViewBillerBBPS_Shown, showRegistered } from './shared/registrationList.ts';
