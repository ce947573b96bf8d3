/*
 * Ends paper statements for an account and then offers statements by e-mail, as two bank orders in
 * one flow. The steps run in sequence and share a draft: the first reads the account, the first
 * order adds the bank's message, and the later form adds a start date and a frequency. The first
 * order is complete before e-mail is offered, so a customer who declines or has no usable address
 * leaves with paper already stopped. The data for all this, including the address, comes from the
 * preceding screen and is read once.
 */
import { endPaperStatements, type PaperStatements, registerInstead } from '../../bank/paperStatements.ts';
import { offerNeededAccounts } from '../../kit/accounts/chooser.ts';
import { chosenText, fillSelect } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { literal } from '../../runtime/messages.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { type DebitAccount, offeredAccount } from '../../shell/accounts/debit.ts';
import { ask, tell } from '../../shell/question.ts';
import { DeregisterPhysicalStatement } from './entries.ts';
import { endOfPaper } from './shared/screens.ts';

/**
 * The draft fills up along the way. At first it has just the account; the date and frequency are
 * missing until the second form has been read.
 */
interface Statement {
  account: string;
  /** The bank's message once paper statements have stopped. */
  farewell?: string;
  startDate: string;
  /**
   * The code goes to the bank, the name is shown to the customer.
   */
  frequency: { code: string; name: string };
}

/**
 * Falls back to an empty object, so each later use has to cope with missing parts.
 */
const start: PaperStatements = endOfPaper.given() ?? {};
const email = start.EMAILDATA?.EMAILID;

/**
 * The list is the order of events. Functions between the views return values for the draft or true
 * to go on, undefined to stay, or "leave" to end. The back action of "eStatement" is wrapped in a
 * function because flow doesn't exist yet while its own options are being built.
 */
const flow = orderFlow<Statement>({
  steps: [
    'form',
    readAccount,
    order(endPaperStatements, {
      // The account goes along in both rounds; the step decides which extra field accompanies it.
      request: ({ account }, step) => ({
        Request: { AccntNum: account },
        ...(step === 'otp' ? { srxopxgnx: 'PSD_STATEMENT_DEREG' } : { srxnhxmd: 'PXL_SXT_3XF_AXN' }),
      }),
      refused: 'back',
      // Puts the bank's message in the draft, where offerEmail finds it.
      keep: ({ response }) => ({ farewell: response?.statusMessage }),
      kind: 'change',
      seenIn: ['which accounts still get paper statements', DeregisterPhysicalStatement],
    }),
    offerEmail,
    hasEmail,
    () => {
      // Needs the account in the draft, and runs just before the view that contains this summary.
      paintRows('receiver', receiver(flow.draft));
      return true;
    },
    'eStatement',
    readStatement,
    'confirm',
    order(registerInstead, {
      request: ({ account, startDate, frequency }) => ({
        pxdxexrxg: 'PXD_DXG_EXL_RXG' as const,
        emailRegister: {
          AccntNum: account,
          Custid: Qzr.custDetails.custId,
          frequency: frequency.code,
          regdate: startDate,
        },
      }),
      // A refusal with a reason gets a result page that can show it; without one the customer goes
      // back.
      refused: ({ reason }) => (reason ? 'result' : 'back'),
      titles: { success: 'E-Statement Registered Successfully', failure: 'E-Statement Registration Failed' },
      kind: 'change',
      seenIn: ['the next e-mails from us', 'ServiceRequests'],
    }),
    'result',
  ],
  rows: (statement) => [
    ...receiver(statement),
    ['Start date', momentText(statement.startDate)],
    ['Frequency', statement.frequency?.name],
  ],
  exit: { screen: 'ServiceRequests' },
  // By then the paper statements have stopped.
  again: 'eStatement',
  views: {
    eStatement: { title: 'E-Statement Registration', back: () => flow.leave() },
    confirm: { title: 'E-Statement Registration' },
  },
});
export const { proceed, leave, backPressed } = flow;

/**
 * Defined after the flow that uses it, which works because both uses are inside functions that run
 * later.
 */
const receiver = ({ account }: Statement): Row[] => [
  ['Account', account],
  ['E-mail address', email],
];

export function PhysicalStatmentDeregister_Shown(): void {
  // The flag "CA" is labelled Current and "SB" Savings. Any other flag, or none, becomes
  // Overdraft.
  const accounts: DebitAccount[] = (start.CASAAccList ?? []).map((account) => ({
    ...offeredAccount(account),
    Label: { CA: 'Current', SB: 'Savings' }[account.Flg as string] ?? 'Overdraft',
  }));
  const refusal = 'None of your accounts has paper statements.';
  void offerNeededAccounts('account', accounts, { refusal, refused: leave });
  const { isZerinDataAvail, ZerinData = '' } = start.ZERINDATA ?? {};
  // The text is set even when there is none to show, so the paragraph is then empty.
  setText('disclaimer', isZerinDataAvail === 'Y' ? ZerinData : '');
  fillSelect(
    'frequency',
    (start.physicalDergisterFrequency ?? []).map(({ value, type }) => ({ val: value, desc: type })),
  );
  // Dates before the bank's today can't be picked as the start.
  guiutils.initCalendar('startDate', 'startDate', { minDate: bankNow() });
}

/**
 * Without a chosen account it returns undefined, so no order is sent.
 */
function readAccount(): Partial<Statement> | undefined {
  const account = chosenAccount('account')?.AccountNo;
  return account ? { account } : undefined;
}

/** Offers e-mail instead of paper. A customer who wants neither is done. */
async function offerEmail({ farewell }: Statement): Promise<true | 'leave'> {
  // Awaited, so the customer reads that paper has stopped before being asked about e-mail. An
  // empty message from the bank is replaced as well as a missing one.
  await tell('PLQ-INFORMATION', farewell || 'You will no longer get paper statements.', {
    ok: literal('LIT_OK'),
  });
  const labels = { yes: '\u00a0Yes\u00a0', no: '\u00a0No\u00a0' };
  return (await ask(start.EstatementMsg ?? '', labels)) ? true : 'leave';
}

/**
 * Goes on only with an address that is marked as present and also matches the pattern. A malformed
 * address gets advice on updating it, and a missing one gets the bank's text; despite its name,
 * isEmailValid is used as that text. All cases but the first end the flow.
 */
async function hasEmail(): Promise<true | 'leave'> {
  const { isEMAILAvail, isEmailValid } = start.EMAILDATA ?? {};
  if (isEMAILAvail === 'Y' && QzrPattern.email.test(email ?? '')) return true;
  if (isEMAILAvail === 'Y') {
    await tell(
      'PLQ-INFORMATION',
      'Invalid email id. kindly update the email id under My Profile->Update Personal Details->Email id',
    );
  } else if (isEMAILAvail === 'N') await tell('PLQ-INFORMATION', isEmailValid || start.EmailUpdate);
  return 'leave';
}

function readStatement(): Partial<Statement> | undefined {
  const text = 'Please Enter the Correct Value';
  const typed = readFields({
    startDate: ['startDate', [Boolean, text]],
    frequency: ['frequency', [Boolean, text]],
  });
  // The select gives just the code, so the name is read separately from the chosen option. If a
  // field is empty, the falsy result is passed on and no draft values are added.
  return typed && { ...typed, frequency: { code: typed.frequency, name: chosenText('frequency')! } };
}
