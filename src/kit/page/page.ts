import { fernlight, publish } from '../../runtime/namespace.ts';
import { isHeldByKyc, openHome } from '../../shell/navigation/page.ts';
import { pageReactions } from '../../shell/navigation/reactions.ts';
import { logOutForGood } from '../../shell/session/logout.ts';
import { icon } from '../sheet/newSheet.ts';

/** The header's back control does what the phone's back key does. */
export function goBack(): void {
  globalThis.backPressed?.();
}

export function goHome(): void {
  const { beforeHome = (leave) => leave() } = pageReactions();
  beforeHome(openHome);
}

/** An overdue KYC leaves no way past its screens, so customers can log out here instead of going home. */
export function offerLogout(): void {
  const button = document.getElementById('HomeButton');
  if (!button || !isHeldByKyc()) return;
  button.innerHTML = icon('logout', 'Log out');
  button.setAttribute('data-run', 'logOutForGood');
}

publish(fernlight.app, { goBack, goHome, logOutForGood });
