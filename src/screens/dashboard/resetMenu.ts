import { fernlight } from '../../runtime/namespace';
import { callArea } from '../../shell/callArea';
import { ask } from '../../shell/question';

/** Asks whether the tiles are to go back to where the bank had them. */
export async function ResetAlertPopUpShow(): Promise<void> {
  report('click');
  const agreed = await ask('Are you sure you want to reset the dashboard menu arrangements?');
  report(agreed ? 'yes_click' : 'no_click');
  if (agreed) callArea('callupdateUserPreferences', 'Reset');
  else fernlight.app.ResetupdateUserPreferences?.();
}

function report(step: string): void {
  fernlight.app.common.setGACustEvntScr('reset_menu', `reset_menu_${step}`);
}
