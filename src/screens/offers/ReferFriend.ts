import { appPage } from '../../appconfig/bank/offers.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { tell } from '../../shell/question.ts';

const invitation = `I bank on my phone with Mavro: payments, bills and deposits in one place. Get the app here: ${appPage}`;

export function load_ReferFriend(): void {
  setText('invitation', invitation);
}

export async function shareInvitation(): Promise<void> {
  const { ok } = await askPhone('nativeServiceExt', { action: 'native_shareText', textToShare: invitation });
  if (!ok) await tell('PLQ-ERROR', 'The invitation could not be shared. Please try again.');
}

export const backPressed = wayBack({ screen: 'Utilities' });
