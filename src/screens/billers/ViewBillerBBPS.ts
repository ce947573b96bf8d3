/*
 * Shows a registered biller's details and leads on to stopping or changing its autopay. The
 * callback keeps the viewed registration in shown, which both buttons then pass on.
 */
import { allowsAutopay } from '../../bank/billerRecords.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { detailsViews } from './shared/details.ts';
import { isAutomatic, type RegisteredBiller } from './shared/registrations.ts';
import { autopayChange, autopayStop } from './shared/screens.ts';

/**
 * Unset until a biller's details are viewed, so the handlers below must not run before that.
 */
let shown: RegisteredBiller;

export const { viewDetailsofBiller, backPressed } = detailsViews('ManageBillerBBPS', (registration) => {
  shown = registration;
  showIf(isAutomatic(registration), 'stopAutopay');
  // A registration already on autopay can be modified even if its biller doesn't allow autopay.
  showIf(isAutomatic(registration) || allowsAutopay(registration.billerObj), 'modifyAutopay');
});

export const clickofStop = (): void => autopayStop.open(shown);
export const clickofModify = (): void => autopayChange.open(shown);

export { showRegistered as load_ViewBillerBBPS, showRegistered } from './shared/registrationList.ts';
