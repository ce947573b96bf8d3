import { setText } from '../../../runtime/page/text.ts';
import { retrieve } from '../../../runtime/store.ts';
import { paintPicture } from './picture.ts';

/** The customer's details in the bank's reply to the login. */
interface LoginRecord {
  NAM_CUST_SHRT?: string;
  CUSTOMERID?: string;
  MOBILENUMBER?: string;
  EMAILID?: string;
}

export function loginRecord(): LoginRecord {
  return JSON.parse(retrieve('QZRUSERDTL') || '{}');
}

/** Fills the `ProfileHead` except the nickname, which comes from the phone's database. */
export function paintHead(): void {
  paintPicture();
  setText('cust_name', loginRecord().NAM_CUST_SHRT ?? '');
}
