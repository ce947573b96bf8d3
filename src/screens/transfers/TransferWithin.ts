/*
 * Pays a payee at this bank, either at once or through a standing instruction. Loading the screen
 * starts the limits and the instruction fields, then offers the payees. The flow calls readForm,
 * which joins account, payee, instruction and money into one record, and selectedTransferValue in
 * that record picks the route.
 */
import { transferServices } from '../../bank/transfers.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { showLimitsOf } from '../../shell/payments/limits.ts';
import { tell } from '../../shell/question.ts';
import { transferTo } from '../payees/shared/screens.ts';
import { readMoney } from './shared/fields.ts';
import { transferFlow } from './shared/flow.ts';
import { offerPayment, paidTo, payeeOn } from './shared/payee.ts';
import { payNow } from './shared/payNow.ts';
import { debited, type Transfer, transferRequest } from './shared/record.ts';
import {
  type InstructionEntry,
  offerInstructions,
  readInstruction,
  standingInstruction,
} from './shared/standingInstruction.ts';

type WithinTransfer = Transfer & InstructionEntry;

export const { validateTransferDiv, transferconf, transferBack, ClickofDownloadShare, backPressed } =
  transferFlow({
    readForm,
    routes: {
      PN: payNow<WithinTransfer>(
        { ...transferServices.withinBank, alias: 'TRANSFER_WITHIN_QZR_TRANSFER' },
        transferRequest,
      ),
      SI: standingInstruction<WithinTransfer>('WITHIN'),
    },
    // Has to be one of the keys of routes: PN pays at once, SI sets up a standing instruction.
    route: ({ selectedTransferValue }) => selectedTransferValue,
    rows: ({ payeeName, ToAccNo, fromAccNo }) => [
      ['Pay to', payeeName],
      ['Account number', ToAccNo],
      ['Pay from', fromAccNo],
    ],
    analytics: {
      proceed: ['within_qzr_account_transfer_screen', 'within_qzr_transfer_proceed_click'],
      confirm: ['within_qzr_transfer_confirm_screen', 'within_qzr_transfer_confirm_click'],
      submit: ['within_qzr_transfer_authentication', 'within_qzr_transfer_auth_click'],
      success: ['within_qzr_transfer_payment_sucessful', 'within_qzr_transfer_successful'],
      failure: ['within_qzr_transfer_payment_failed', 'within_qzr_transfer_failed'],
    },
    receiptLetter: () => 'W',
  });

export async function load_TransferWithin(): Promise<void> {
  // Neither this nor offerInstructions is awaited, so a slow answer to one doesn't hold up the
  // payees.
  void showLimitsOf('WITHIN');
  void offerInstructions();
  await offerPayment(transferTo.W, transferBack);
}

async function readForm(): Promise<WithinTransfer | undefined> {
  const from = chosenAccount('fromAccount');
  // The money is read before the wait for the instruction begins, and the instruction is read even
  // if the money is missing. Any missing part gives undefined.
  const [money, instruction] = [readMoney(), await readInstruction()];
  if (!from || !money || !instruction) return undefined;
  const to = paidTo(payeeOn(transferTo.W));
  // Some customers add their own accounts as payees.
  if (to.ToAccNo === from.AccountNo) {
    await tell('PLQ-INFO-001', 'From account number and To account number should not be the same.');
    return undefined;
  }
  // Where the parts share a field, the later one wins, so transType is WITHIN whatever the spread
  // records hold.
  return { ...debited(from), ...to, ...instruction, ...money, transType: 'WITHIN' };
}
