import { appPage } from '../../appconfig/bank/offers.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { shareText } from '../../shell/device/shareText.ts';

const invitation = `I bank on my phone with Mavro: payments, bills and deposits in one place. Get the app here: ${appPage}`;

export function load_ReferFriend(): void {
  setText('invitation', invitation);
}

export const shareInvitation = (): Promise<void> =>
  shareText(invitation, 'The invitation could not be shared. Please try again.');

export const backPressed = wayBack({ screen: 'Utilities' });
