import { countDown, stopCountDown } from '../../kit/countdown/countdown.ts';
import { showSupportNumber } from '../../kit/supportNote/supportNote.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { hide } from '../../runtime/page/visibility.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import type { ShownCode } from './shared/screens.ts';

/** Shared by both screens that show a code for another phone. They return to the page that asked for it. */
export function showCodeTime({ ActiveTime, timeErrorMessage, askedAt = 0 }: Partial<ShownCode> = {}): void {
  showSupportNumber();
  const hasLeft = watchScreen();
  const seconds = Number(ActiveTime);
  // The bank may not say how long the code is valid.
  if (!(seconds > 0)) {
    hide('activationTime');
    return;
  }
  const left = Math.max(0, seconds - Math.round((Date.now() - askedAt) / 1000));
  showValidity(seconds, left, () => {
    // The customer can leave by the side menu or the home button while the time runs.
    if (!hasLeft()) void giveUp(timeErrorMessage || undefined);
  });
}

export async function giveUp(reason = 'Unable to process your request. Please try again.'): Promise<void> {
  const hasLeft = watchScreen();
  stopCountDown();
  await tell('PLQ-ERROR-001', reason);
  if (!hasLeft()) launchManageDevices();
}

function launchManageDevices(): void {
  stopCountDown();
  returnTo('ManageRegisteredDevices');
}

export const backToDevices = wayBack(launchManageDevices);

/** Shows how long a code is still valid. `ended` runs when it expires. */
function showValidity(seconds: number, left: number, ended: () => void): void {
  const ring = document.getElementById('activationTime')!;
  const time = ring.querySelector('.validity-time')!;
  const show = (now: number): void => {
    time.textContent = `${Math.floor(now / 60)}:${String(now % 60).padStart(2, '0')}`;
    ring.style.setProperty('--left', `${now / seconds}turn`);
  };
  show(left);
  countDown(left, show, ended);
}
