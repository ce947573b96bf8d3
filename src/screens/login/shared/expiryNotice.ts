import { fetchExpiryNotices } from '../../../bank/login.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { store } from '../../../runtime/store.ts';
import { callBank } from '../../../shell/callBank.ts';
import { activeUser } from '../../../shell/users/activeUser.ts';

/** Texts that the dashboard shows after the next login: the MPIN expires soon, or both PINs do. */
const notices = ['QZRRetailExpriyPriorMsg', 'QZRBothExpriyPriorMsg'] as const;

/** Asks whether the MPIN of the user in front expires soon. */
async function callMpinExpirydatecheck(): Promise<void> {
  const userId = activeUser()?.custId;
  // A quick customer has logged in already: the session is his.
  if (!userId || isLoggedIn()) return;
  for (const notice of notices) store(notice, '');
  const reply = await callBank(
    fetchExpiryNotices,
    { preloginreq: { userId, functionId: 'GetQZRRetailPriorExpiryMsg' } },
    { paint: true, background: true, anywhere: true },
  );
  const answer = reply?.preloginResponse;
  // Meanwhile another user may have come to the front, who has a reply of his own; or this one has logged in.
  const current = activeUser()?.custId ?? Qzr.custDetails.userId;
  if (!answer || current !== userId) return;
  for (const notice of notices) store(notice, answer[notice] ?? '');
}

const app = { callMpinExpirydatecheck };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace.ts' {
  interface App extends Published {}
}
