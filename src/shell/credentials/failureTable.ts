import type { OpenMessageCode } from '../../appconfig/catalogue.ts';
import type { CredentialFailure } from '../../bank/authorisation.ts';
import type { Notice } from '../requests/callBank.ts';

export type Credential = 'mpin' | 'loginPin';

export type Remedy = 'change' | 'unlock';

interface Explanation {
  notice: Notice;
  /** Makes the notice a question. */
  remedy?: Remedy;
}

interface Attempts {
  failed: number;
  allowed: number;
  /** Empty when the bank doesn't say it. */
  lockTime: string;
  /** Offers to unlock the PIN. Empty if the customer can't do that here. */
  offer: string;
}

interface Row {
  /** What the bank says, or a condition for the attempts. */
  when: string[] | ((attempts: Attempts) => boolean);
  remedy?: Remedy;
  /** Not needed with a remedy, which is a question. */
  code?: OpenMessageCode;
  /** None if the bank's own text is shown, or if the credential has no such case. */
  texts?: Partial<Record<Credential, (attempts: Attempts) => string>>;
}

const allWrong = ({ allowed }: Attempts) => `Wrong Attempt ${allowed} of ${allowed} </br>`;
/** The bank doesn't count every refusal. */
const oneWrong = ({ failed, allowed }: Attempts) =>
  failed && allowed ? `Wrong Attempt ${failed} of ${allowed} </br>` : '';
const lockedFor = ({ allowed, lockTime, offer }: Attempts) =>
  `has been locked${lockTime && ` for ${lockTime}`} due to ${allowed} consecutive wrong attempts. ${offer}`;

/** The first row that fits explains the failure: what the bank says comes before the counts. */
const rows: Row[] = [
  { when: ['VYL_DM_034', 'VYL-DM-034'], code: 'PLQ-INFORMATION' },
  {
    when: ['Password has expired, Please change your password'],
    remedy: 'change',
    texts: {
      mpin: () => 'Your MPIN has either expired or been reset. Kindly change your MPIN.',
      loginPin: () => 'Your Login PIN has either expired or been reset. Kindly change your Login PIN.',
    },
  },
  {
    when: ['User is either Locked or not active', 'User Account is either Locked or not active'],
    code: 'PLQ-INFORMATION',
    texts: { loginPin: () => 'User is either Locked or Inactive. Please contact Administrator.' },
  },
  {
    when: ({ failed, allowed }) => failed > allowed,
    remedy: 'unlock',
    texts: {
      mpin: ({ offer }) => `Your MPIN has been locked. ${offer}`,
      loginPin: ({ offer }) => `Your Login PIN has been locked.  ${offer}`,
    },
  },
  {
    when: ({ failed, allowed }) => failed === allowed,
    remedy: 'unlock',
    texts: {
      mpin: (attempts) =>
        `${allWrong(attempts)}Invalid MPIN. Your MPIN has been locked due to ${attempts.allowed} consecutive wrong attempts.`,
      loginPin: (attempts) => `${allWrong(attempts)}Invalid Login PIN. Your Login PIN ${lockedFor(attempts)}`,
    },
  },
  {
    when: () => true,
    code: 'PLQ-ERROR-001',
    texts: {
      mpin: (attempts) => `${oneWrong(attempts)}Invalid MPIN. Please try with correct MPIN.`,
      loginPin: (attempts) => `${oneWrong(attempts)}Invalid Login PIN. Please try with correct Login PIN.`,
    },
  },
];

/** `canHelp` is false for customers who can't change or unlock the PIN here: they only read why it was refused. */
export function explainFailure(
  credential: Credential,
  failure: CredentialFailure,
  canHelp = true,
): Explanation {
  const attempts: Attempts = {
    failed: countOf(failure.FailCount),
    allowed: countOf(failure.Nooffailedcounts),
    lockTime: lockTime(Number(failure.timeforUserGetLock)),
    offer: canHelp ? 'Do you want to unlock instantly?' : '',
  };
  const row = rows.find(({ when, texts }) => {
    if (texts && !texts[credential]) return false;
    return typeof when === 'function' ? when(attempts) : when.includes(failure.errMsgs ?? '');
  })!;
  const text = row.texts ? row.texts[credential]!(attempts) : failure.actErrorMsg;
  return { notice: [row.code ?? 'PLQ-ERROR-001', text], remedy: canHelp ? row.remedy : undefined };
}

/** NaN for a refusal that isn't counted: the bank also writes an empty text then, or 0. */
const countOf = (count?: string): number => Number(count) || Number.NaN;

/** In the largest unit that has been reached, with all its decimals. */
function lockTime(seconds: number): string {
  if (!seconds) return '';
  const minutes = seconds / 60;
  if (minutes <= 60) return `${minutes} Mins`;
  const hours = minutes / 60;
  return hours > 24 ? `${hours / 24} Days` : `${hours} Hrs`;
}
