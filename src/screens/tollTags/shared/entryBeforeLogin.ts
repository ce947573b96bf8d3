import { openTagsBeforeLogin } from '../../../bank/tollTags.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { offerActions } from '../../../shell/links/actions.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { dropWaitingPayments } from '../../login/shared/removal.ts';

/** Opens the toll tags before login. The bank starts a separate session for them, which an OTP opens. */
export async function openTollTags(event?: string): Promise<void> {
  if (fernlight.data.scrid === 'PreFASTagOTP') return;
  if (event) reportStep(event);
  if (!(await callBank(openTagsBeforeLogin, {}))) return;
  dropWaitingPayments();
  openScreen('PreFASTagOTP');
}

offerActions({ openTollTags: () => openTollTags('signup_fastag_click') }, { beforeLogin: true });
