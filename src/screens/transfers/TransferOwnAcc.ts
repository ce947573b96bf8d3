import type { AccountRecord } from '../../bank/accounts.ts';
import { transferServices } from '../../bank/transfers.ts';
import { offerAccounts, offerPayers } from '../../kit/accounts/chooser.ts';
import { askForRecord } from '../../kit/picker/cardPicker.ts';
import { isInFront } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { findAccounts, offeredAccount } from '../../shell/accounts/debit.ts';
import { showLimitsOf } from '../../shell/payments/limits.ts';
import { tell } from '../../shell/question.ts';
import { fillInAmount, readMoney } from './shared/fields.ts';
import { transferFlow } from './shared/flow.ts';
import { payNow } from './shared/payNow.ts';
import { credited, debited, type Transfer, transferRequest } from './shared/record.ts';
import { ownTransfer } from './shared/screens.ts';
import {
  type InstructionEntry,
  offerInstructions,
  readInstruction,
  standingInstruction,
} from './shared/standingInstruction.ts';

type OwnTransfer = Transfer & InstructionEntry;

export const { validateTransferDiv, transferconf, transferBack, ClickofDownloadShare, backPressed } =
  transferFlow({
    readForm,
    routes: {
      PN: payNow<OwnTransfer>(
        { ...transferServices.withinBank, alias: 'TRANSFER_OWN_TRANSFER' },
        transferRequest,
      ),
      SI: standingInstruction<OwnTransfer>('OWN'),
    },
    route: ({ selectedTransferValue }) => selectedTransferValue,
    rows: ({ fromAccNo, ToAccNo }) => [
      ['Pay to', ToAccNo],
      ['Pay from', fromAccNo],
    ],
    analytics: {
      proceed: ['own_account_transfer_screen', 'own_account_transfer_proceed_click'],
      confirm: ['own_account_transfer_confirm_screen', 'own_account_transfer_confirm_click'],
      submit: ['own_account_transfer_authentication', 'own_account_transfer_auth_click'],
      success: ['own_account_transfer_payment_successful', 'own_account_transfer_successful'],
      failure: ['own_account_transfer_payment_Failed', 'own_account_transfer_failed'],
    },
    receiptLetter: () => 'W',
  });

export function load_TransferOwnAcc(): void {
  void showLimitsOf('OWN');
}

/** Offers the accounts to pay from. A favourite that the customer is paying again is filled in. */
export async function TransferOwnAcc_Shown(): Promise<void> {
  void prepareInstructions();
  const favourite = ownTransfer.given();
  // The next transfer begins without it.
  ownTransfer.keep(undefined);
  const isAllowed = await offerPayers('fromAccount', {
    chosen: favourite?.fromaccount,
    changed: () => offerReceivers(),
    refused: transferBack,
  });
  if (!isAllowed) return;
  if (favourite) fillInAmount(favourite.amount);
  payee = favourite?.toaccount;
  await offerReceivers();
}

/** Relations to accounts that can't receive the money. */
let barred: string[] = [];

async function prepareInstructions(): Promise<void> {
  const answer = await offerInstructions();
  if (!answer) return;
  barred = answer.negativeRelationType ?? [];
  // Before there are accounts to choose from, or if there are none, nothing has to change.
  if (chosenAccount('toAccount')) void offerReceivers();
}

/** Number of the account to pay to. Only the customer changes it, even while it isn't offered. */
let payee: string | undefined;

/** The accounts that can receive the money: all for everyday use except the one that pays. */
function receivers(): AccountRecord[] {
  const from = chosenAccount('fromAccount');
  return findAccounts({ kinds: ['SB', 'CA', 'OD'] }).filter(
    ({ Accountno, RelationType }) => Accountno !== from?.AccountNo && !barred.includes(RelationType),
  );
}

async function offerReceivers(): Promise<void> {
  const accounts = receivers();
  const [first, ...others] = accounts;
  payee ??= first?.Accountno;
  // With two accounts, one pays and the other always receives the money.
  const isTurned = others.length === 0 && payee === chosenAccount('fromAccount')?.AccountNo;
  offerAccounts('toAccount', accounts.map(offeredAccount), {
    chosen: isTurned ? first?.Accountno : payee,
    changed({ AccountNo }) {
      payee = AccountNo;
    },
  });
  if (first || !isInFront('form')) return;
  await tell('PLQ-INFORMATION', 'Two or more Accounts are required to carry out this transaction.');
  transferBack();
}

export { offerReceivers as loadPayeeACC };

async function readForm(): Promise<OwnTransfer | undefined> {
  const [from, to] = [chosenAccount('fromAccount'), chosenAccount('toAccount')];
  const [money, instruction] = [readMoney(), await readInstruction()];
  // The last one may have been barred while the customer was confirming.
  if (from && !to) void (receivers().length > 0 ? askForRecord('toAccount') : offerReceivers());
  if (!from || !to || !money || !instruction) return undefined;
  return {
    ...debited(from),
    ...credited(to),
    ...instruction,
    ...money,
    transType: 'OWN',
    payeeName: 'Self',
  };
}
