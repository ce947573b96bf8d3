import { fernlight, publish } from '../../runtime/namespace.ts';

/** Checks the form that changes a password. The customer is told of the first fault. */
function validatePassword(_userId: string, old: string, fresh: string, confirmed: string): boolean {
  const { displayMessage } = fernlight.util;
  if (!fresh) displayMessage('VYL-SVR-PNL', 'New');
  else if (!confirmed) displayMessage('VYL-SVR-PNL', 'Confirm');
  else if (!old) displayMessage('VYL-SVR-PNL', 'Old');
  else if (old === fresh) displayMessage('VYL-PSW-RULE');
  else if (fresh !== confirmed) displayMessage('VYL-SVR-PNC');
  else return true;
  return false;
}

const val = { validatePassword };
publish(fernlight.val, val);
declare module '../../runtime/namespace.ts' {
  interface Validation extends Published<typeof val> {}
}
