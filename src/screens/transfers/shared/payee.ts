import { offerDebitAccounts } from '../../../kit/accounts/chooser';
import { type Favourite, takeFavourite } from '../../../kit/favourites/favourites';
import { setText } from '../../../runtime/page/text';
import { retrieve } from '../../../runtime/store';
import { type ChosenPayee, initialsOf } from '../../payees/shared/payees';
import { fillInAmount } from './fields';

/*
 * Transfers to other people go to a payee whom the customer has chosen from his list, or who comes with a
 * favourite. `PayeeBlock` shows him.
 */

/** The payee whom the screen pays. */
export function payee(): ChosenPayee {
  return Qzr.SelectPayee.payDetail;
}

/** What the transfer says of him. */
export function paidTo({ benacc = '', benacctype = 'SB', payeeName, benName }: ChosenPayee) {
  return { ToAccNo: benacc, ToAccType: benacctype, toprodcode: '', payeeName: payeeName || benName };
}

/**
 * Shows the payee and offers the accounts to pay from. A favourite that the customer pays again is filled in
 * and answered.
 */
export async function offerPayment(refused: () => void): Promise<Favourite | undefined> {
  const favourite = takeFavourite();
  // The payee stays chosen, for another try after a failure.
  if (favourite) Qzr.SelectPayee.payDetail = payeeOf(favourite);
  const { benName, payeeName, benacc, bankname, ifsc } = payee();
  if (!benacc) {
    refused();
    return undefined;
  }
  setText('BEN_MARK', initialsOf(payeeName || benName));
  setText('BEN_NAME', payeeName || benName);
  setText('BEN_ACC', benacc);
  setText('BEN_BANK', bankname ?? '');
  setText('BEN_IFSC', ifsc ?? '');
  const chosen = favourite?.fromaccount;
  const isAllowed = await offerDebitAccounts('fromAccount', retrieve('RELATIONTYPEARRAY'), {
    chosen,
    refused,
  });
  if (isAllowed && favourite) fillInAmount(favourite.amount);
  return isAllowed ? favourite : undefined;
}

function payeeOf({ toaccount, field1 = '', field2, field3 }: Favourite): ChosenPayee {
  return { benName: field1, payeeName: field1, benacc: toaccount, bankname: field2, ifsc: field3 };
}
