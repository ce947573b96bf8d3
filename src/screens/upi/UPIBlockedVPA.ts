/*
 * Offers the customer's own UPI IDs, then checks the form and asks the bank to block the typed
 * address for the chosen one. The two readers of the form's ids, onBlockSubmit and
 * UPIBlockedVPA_Shown, share no state but the page's fields.
 */
import { blockAddress } from '../../bank/upiHistory.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { clearFields, fillSelect } from '../../kit/field/values.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { linkedAccounts } from './shared/accounts.ts';
import { changeUpi } from './shared/call.ts';
import { addressRules } from './shared/fields.ts';

export async function UPIBlockedVPA_Shown(): Promise<void> {
  // The first argument is the id of the LoadFailure element on the page.
  const accounts = await fetchFor('addressesFailed', linkedAccounts);
  const addresses = accounts.map(({ PAYERADDR }) => PAYERADDR);
  fillSelect('UPIID_FROM', addresses);
}

async function onBlockSubmit(): Promise<void> {
  const addresses = readFields({
    PayerAddr: ['UPIID_FROM', [Boolean, 'Please select your UPI ID.']],
    PayeeAddr: [
      'UPI_ID_TOBLK',
      [Boolean, 'Please enter the UPI ID to block.'],
      ...addressRules('Please enter valid Virtual ID.'),
    ],
  });
  // Nothing is sent while a field breaks one of its rules.
  if (!addresses) return;
  const fields = { ...addresses, MobileNo: Qzr.custDetails.mobNo };
  const blocked = await changeUpi(blockAddress, fields, {
    seenIn: ['your blocked UPI IDs', 'UPIBlockedListVPA'],
    done: 'VPA Blocked successfully! ',
  });
  // Emptied only after a successful block. Otherwise both entries stay, so the customer can try
  // again without typing.
  if (blocked) clearFields('UPIID_FROM', 'UPI_ID_TOBLK');
}

const showBlkLstVPA = (): void => openScreen('UPIBlockedListVPA');

export const upiblklst = { onBlockSubmit, showBlkLstVPA };
export const backPressed = wayBack({ screen: 'UPI_LandingPage' });
