import type { Favourite } from '../../../bank/favourites.ts';
import type { PayeeRecord } from '../../../bank/payees.ts';
import { offerPayers } from '../../../kit/accounts/chooser.ts';
import { keepFormFor } from '../../../kit/field/keptForm.ts';
import { showFace } from '../../../runtime/page/face.ts';
import { setText } from '../../../runtime/page/text.ts';
import { knownPayees, mmidOf, payees } from '../../payees/shared/payees.ts';
import type { ChosenPayee, transferTo } from '../../payees/shared/screens.ts';
import { fillInAmount } from './fields.ts';

/*
 * Transfers to other people go to a payee from the customer's list or from a favourite. `PayeeBlock` shows the payee.
 */

type TransferScreen = (typeof transferTo)['W'];

/** The payee of the screen; one without an address if none was selected. */
export function payeeOn(screen: TransferScreen): ChosenPayee {
  const given = screen.given();
  return given && 'payee' in given ? given.payee : { payeeName: '' };
}

/** The payee's part of the transfer. */
export function paidTo({ benacc = '', benacctype, payeeName }: ChosenPayee) {
  // The kind of account behind a mobile number is unknown.
  const ToAccType = (benacc && benacctype) || 'SB';
  return { ToAccNo: benacc, ToAccType, toprodcode: '', payeeName };
}

/**
 * Shows the payee, and offers the accounts to pay from. A favourite that the customer is paying again is filled in and
 * returned.
 */
export async function offerPayment(
  screen: TransferScreen,
  refused: () => void,
): Promise<Favourite | undefined> {
  const given = screen.given();
  const favourite = given && 'favourite' in given ? given.favourite : undefined;
  if (favourite) {
    // A favourite doesn't have the kind of its payee's account, which only account numbers need.
    if (favourite.moduletype !== 'MMID') await payees.latest({ silent: true });
    // The payee stays selected for another try after a failure.
    screen.keep({ payee: payeeOf(favourite) });
  }
  const payee = payeeOn(screen);
  const { payeeName, benName = payeeName, benacc, bankname, ifsc, mobile, mmid } = payee;
  if (!isPayable(payee)) {
    refused();
    return undefined;
  }
  showFace(document.getElementById('BEN_MARK')!, payeeName);
  setText('BEN_NAME', benName);
  setText('BEN_ACC', benacc ?? '');
  // Some payees have their bank's name instead of an MMID.
  setText('BEN_BANK', (bankname !== mmid && bankname) || '');
  setText('BEN_IFSC', ifsc ?? '');
  setText('BEN_MOBILE', mobile ?? '');
  setText('BEN_MMID', mmid ?? '');
  // A customer whose MPIN has expired changes it, and still wants to send the same.
  keepFormFor('ChangePIN');
  const isAllowed = await offerPayers('fromAccount', {
    chosen: favourite?.fromaccount,
    refused,
  });
  if (isAllowed && favourite) fillInAmount(favourite.amount);
  return isAllowed ? favourite : undefined;
}

/** A name instead of an MMID would send the money nowhere. */
function isPayable({ benacc, mobile, payeemmid = '' }: ChosenPayee): boolean {
  return Boolean(benacc || (mobile && /^\d+$/.test(payeemmid)));
}

function payeeOf({ moduletype, toaccount, field1 = '', field2, field3 }: Favourite): ChosenPayee {
  const named = { payeeName: field1, bankname: field2 };
  if (moduletype === 'MMID') {
    return { ...named, mobile: field3, payeemmid: toaccount, mmid: mmidOf({ payeemmid: toaccount }) };
  }
  // Another bank may have an account with the same number.
  const isPaid = (one: PayeeRecord) =>
    one.benaccno === toaccount && (field3 ? one.ifsc === field3 : one.bentype === 'W');
  const { benacctype } = knownPayees().find(isPaid) ?? {};
  return { ...named, ifsc: field3, benacc: toaccount, benacctype };
}
