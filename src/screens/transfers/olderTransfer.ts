import type { Balances } from '../../bank/funds.ts';
import type { PayeeRecord } from '../../bank/payees.ts';
import type { RequestOf } from '../../bank/service.ts';
import type { OlderTransferService, TransferOrder } from '../../bank/transfers.ts';
import { offerAccounts } from '../../kit/accounts/chooser.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { offerFavourite } from '../../kit/favourites/favourites.ts';
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { type Rule, readFields } from '../../kit/rules/rules.ts';
import { tpinPanel, withTpin } from '../../kit/tpinProof/tpinProof.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { findAccounts, notAllowed, offeredAccount } from '../../shell/accounts/debit.ts';
import { payingRelations } from '../../shell/accounts/relations.ts';
import { money, rupees } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { isActive, payees, payeesOf } from '../payees/shared/payees.ts';
import { payeeForm } from '../payees/shared/screens.ts';
import { moneyFields, withoutPaise } from './shared/fields.ts';
import { checkTransfer } from './shared/flow.ts';
import { showHistory } from './shared/payNow.ts';
import { debited, favouriteOf, type Transfer } from './shared/record.ts';

/** A payee, as the list shows them and as the bank needs them. */
interface Receiver {
  label: string;
  /** Shown below the list once the payee is selected. */
  detail?: string;
  transfer: Pick<Transfer, 'ToAccNo' | 'payeeName'> & Partial<Transfer>;
  /** The payee's part of the order, besides the number. */
  request?: Partial<TransferOrder>;
  rows: Row[];
}

interface Description {
  /** The service that carries it out. */
  service: OlderTransferService;
  /** The possible payees, by the kinds that the page offers. */
  receivers: Record<string, (payingAccount: string) => Receiver[]>;
  /** Its name in the bank's limits. */
  transType(kind: string): string;
  /** The name of its favourites, by the screens that pay them again. */
  favouriteType(kind: string): string;
  remarks: Rule[];
}

interface OlderTransfer extends Balances {
  transfer: Transfer;
  kind: string;
  receiver: Receiver;
  /** On the confirmation and on the result. */
  rows: Row[];
}

/** Identifies a payee: another bank may have the same account number, and a mobile number may have several MMIDs. */
const keyOf = ({ transfer: { ToAccNo, ifsc, payeemmid } }: Receiver): string =>
  [ToAccNo, ifsc, payeemmid].filter(Boolean).join(' ');

/** Payees of a kind that the bank has activated. */
export const activePayees = (kind: PayeeRecord['bentype']): PayeeRecord[] => payeesOf(kind).filter(isActive);

/** A transfer that the customer confirms with OTP and TPIN. Returns the operations of its screen. */
export function olderTransfer({ service, receivers, transType, favouriteType, remarks }: Description) {
  const flow = orderFlow<OlderTransfer>({
    steps: [
      'form',
      readForm,
      ({ transfer }) => checkTransfer(transfer),
      'confirm',
      {
        service: withTpin(service),
        request: ({ transfer, kind, receiver }): RequestOf<OlderTransferService> => ({
          FromAcc: transfer.fromAccNo,
          FromAccType: transfer.fromAccType,
          ToAcc: transfer.ToAccNo,
          ToAccType: transfer.ToAccType,
          ...receiver.request,
          TranAmt: transfer.amount,
          TranType: kind,
          Remarks: transfer.message,
        }),
        kind: 'money',
        seenIn: ['your transfer history', ({ transfer }) => showHistory(transfer)],
        titles: { success: 'Money sent', failure: 'Money not sent' },
        result(_outcome, { transfer, kind, rows }) {
          void offerFavourite({ ...favouriteOf(transfer), moduletype: favouriteType(kind) });
          return { rows };
        },
      },
      'result',
    ],
    rows: ({ transfer, rows, tranAvlBal }) => [
      ...rows,
      ['Available balance', money(tranAvlBal, transfer.currency)],
    ],
    views: { confirm: { title: 'Confirm transfer' }, authorise: tpinPanel },
  });

  const offered = () => receivers[typedIn('payeeKind')](chosenAccount('fromAccount')?.AccountNo ?? '');

  function offerReceivers(): void {
    const before = typedIn('payee');
    const options = offered().map((receiver) => ({ val: keyOf(receiver), desc: receiver.label }));
    fillSelect('payee', options);
    showIf(typedIn('payeeKind') === 'WITHIN', 'addPayee');
    // The payee stays selected if the customer pays from another account.
    fillField('payee', options.some(({ val }) => val === before) ? before : '');
    showPayee();
  }

  const chosen = () => offered().find((receiver) => keyOf(receiver) === typedIn('payee'));

  function showPayee(): void {
    setText('payeeDetail', chosen()?.detail ?? '');
  }

  async function start(): Promise<void> {
    const relations = await fetchFor('fromAccountFailed', payingRelations.latest);
    await fetchFor('fromAccountFailed', payees.renew);
    const accounts = findAccounts({
      kinds: ['SB', 'CA'],
      debit: true,
      relations: relations.length > 0 ? relations : undefined,
    });
    offerAccounts('fromAccount', accounts.map(offeredAccount), { changed: offerReceivers });
    offerReceivers();
    if (accounts.length > 0) return;
    await tell(...notAllowed());
    leaveTo();
  }

  function readForm(): Partial<OlderTransfer> | undefined {
    const from = chosenAccount('fromAccount');
    const receiver = chosen();
    const typed = readFields({
      kind: ['payeeKind'],
      payee: ['payee', [Boolean, 'Please select a payee.']],
      amount: [moneyFields.amount, [isPositiveAmount, 'Please enter transfer amount.']],
      message: [moneyFields.message, ...remarks],
    });
    if (!typed || !from || !receiver) return undefined;
    const { kind, message } = typed;
    const transfer: Transfer = {
      ...debited(from),
      ToAccType: '',
      toprodcode: '',
      ...receiver.transfer,
      amount: withoutPaise(typed.amount),
      message,
      transType: transType(kind),
    };
    const rows: Row[] = [
      ...receiver.rows,
      ['Pay from', transfer.fromAccNo],
      ['Remarks', message],
      ['Amount', rupees(transfer.amount), { total: true }],
    ];
    return { transfer, kind, receiver, rows };
  }

  return {
    start,
    offerReceivers,
    showPayee,
    addPayee: () => payeeForm.open({ kind: 'W' }),
    validateTransferDiv: flow.proceed,
    transferconf: flow.proceed,
    transferBack: flow.leave,
    backPressed: flow.backPressed,
  };
}
