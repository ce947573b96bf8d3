import { fetchExpiryNotices } from '../../../bank/login.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { store } from '../../../runtime/store.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { activeUser } from '../../../shell/users/activeUser.ts';

declare module '../../../runtime/store.ts' {
  interface Stored extends Record<(typeof notices)[number], string> {}
}

/** Texts that the dashboard shows after the next login: the MPIN expires soon, or both PINs do. */
const notices = ['QZRRetailExpriyPriorMsg', 'QZRBothExpriyPriorMsg'] as const;

export async function renewExpiryNotices(): Promise<void> {
  const userId = activeUser()?.custId;
  // If a quick customer has logged in already, the session is theirs.
  if (!userId || isLoggedIn()) return;
  for (const notice of notices) store(notice, '');
  const reply = await callBank(
    fetchExpiryNotices,
    { preloginreq: { userId, functionId: 'GetQZRRetailPriorExpiryMsg' } },
    { background: true, anywhere: true },
  );
  const answer = reply?.preloginResponse;
  // By now another user may be selected, who gets a reply of their own, or this one may have logged in.
  const current = activeUser()?.custId ?? Qzr.custDetails.userId;
  if (!answer || current !== userId) return;
  for (const notice of notices) store(notice, answer[notice] ?? '');
}
