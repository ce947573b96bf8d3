/*
 * Paints the rows of a money request, draws its QR code and lets the customer save the picture.
 */
import { paintRows } from '../../kit/rows/rows.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { saveCode, showCodeFor } from './shared/ownCode.ts';
import { requestCode } from './shared/screens.ts';

/**
 * Set by load_UPICMGenerateQR and read by saveRequestCode, so loading must finish before a
 * download has anything to save.
 */
let picture = '';

export async function load_UPICMGenerateQR(): Promise<void> {
  const { receiver, amount, remarks } = requestCode.given() ?? {};
  const { PAYERADDR: address = '', PAYERNAME: name = '' } = receiver ?? {};
  paintRows('requestRows', [
    ['Receive in', address],
    ['Remarks', remarks],
    ['Amount', rupees(amount), { total: true }],
  ]);
  picture = await showCodeFor('requestCode', { address, name, amount, remarks });
  // Without a picture there is no code to show.
  if (!picture) leaveTo();
}

export const saveRequestCode = (): Promise<void> => saveCode(picture);
