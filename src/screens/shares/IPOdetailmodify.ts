/*
 * Loads the application chosen in another screen and shows it in full.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { showApplication } from './shared/applications.ts';
import { placedApplication } from './shared/screens.ts';

const toList = () => returnTo('viewIPOdetail');
export const backPressed = wayBack(toList);

export async function load_IPOdetailmodify(): Promise<void> {
  const application = placedApplication.given();
  // Without an application there is nothing to ask the bank for.
  if (!application) return;
  await showApplication(application, {
    // If the bank is unreachable, the customer stays here. Other causes lead back to the list.
    afterFailure: (cause) => cause !== 'unreachable' && toList(),
  });
}
