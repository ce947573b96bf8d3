import { setText } from '../../../runtime/page/text.ts';
import { paintPicture } from './picture.ts';

/** Fills the `ProfileHead` except the nickname, which comes from the phone's database. */
export function paintHead(): void {
  paintPicture();
  setText('cust_name', Qzr.custDetails.custName);
}
