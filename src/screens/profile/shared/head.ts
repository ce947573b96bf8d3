import { setText } from '../../../runtime/page/text.ts';
import { retrieve } from '../../../runtime/store.ts';
import { paintPicture } from './picture.ts';

/** The customer as the bank's reply to his login has him. */
interface LoginRecord {
  NAM_CUST_SHRT?: string;
  CUSTOMERID?: string;
  MOBILENUMBER?: string;
  EMAILID?: string;
}

export function loginRecord(): LoginRecord {
  return JSON.parse(retrieve('QZRUSERDTL') || '{}');
}

/** Fills the `ProfileHead` but for the nickname, which the phone has to look up. */
export function paintHead(): void {
  paintPicture();
  setText('cust_name', loginRecord().NAM_CUST_SHRT ?? '');
}
