import type { CardPinChange } from '../../../bank/cards.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { getEncryptedPinValue } from '../../../shell/credentials/protection.ts';
import { emptyRows, type PinRow, readNewPin } from '../../pins/shared/newPin.ts';

const row = (field: ElementId, error: ElementId, missing: string, name: string): PinRow => ({
  field,
  error,
  flaw(pin) {
    if (!pin) return { text: missing, keeps: true };
    return pin.length === 4 ? undefined : { text: `Please enter 4 digit ${name}.` };
  },
});

const rows: [PinRow, PinRow] = [
  row('Newpin', 'ERRORBOX', 'Please enter a valid new PIN.', 'new PIN'),
  row('Repin', 'ERRORBOX1', 'Please verify new PIN.', 'verify new PIN'),
];

/** Whether both rows of a `NewCardPin` have the same PIN. If not, the customer reads what is wrong. */
export function isNewCardPinReady(): boolean {
  return readNewPin(rows, 'The new PIN and confirmation PIN should be the same.') !== undefined;
}

export function emptyNewCardPin(): void {
  emptyRows(rows);
}

export const isNewCardPinBegun = (): boolean => rows.some(({ field }) => typedIn(field) !== '');

/** The request that gives a card the typed PIN. The service only expects the end of the card's number. */
export function newCardPinRequest(lastFour: string): CardPinChange {
  const { custId } = Qzr.custDetails;
  const Pin = getEncryptedPinValue(typedIn('Newpin'), custId);
  const CARDDETILAS = { DebitCardNo: `************${lastFour}`, Pin };
  return { 'qzr:DebitCardPinSet': { CARDDET: { CARDDETILAS } }, custId };
}
