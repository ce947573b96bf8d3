import { setText } from '../../runtime/page/text.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';

/** The bank may give customers a support number of their own when they register or log in. */
export function showSupportNumber(): void {
  const number = isLoggedIn() ? Qzr.Cust_Number : Qzr.regn.notenum;
  if (number) setText('supportNumber', number);
}
