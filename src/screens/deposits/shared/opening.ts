import type {
  DepositCategory,
  FundingRecord,
  Opened,
  OpeningParameters,
  WaiverOffer,
} from '../../../bank/deposits.ts';
import { offerNeededAccounts } from '../../../kit/accounts/chooser.ts';
import { fillSelect } from '../../../kit/field/values.ts';
import { fillList, recordOf } from '../../../kit/list/list.ts';
import type { Nomination } from '../../../kit/nominee/step.ts';
import { hasNoFraction, isAmount, isAtLeast, isAtMost } from '../../../kit/rules/amountRules.ts';
import { type FormField, forgiveForm, type Rule } from '../../../kit/rules/rules.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { type DebitAccount, findAccounts, offeredAccount } from '../../../shell/accounts/debit.ts';
import { unsigned } from '../../../shell/amounts/amountTexts.ts';
import { callArea } from '../../../shell/callArea.ts';
import { chosenRecord, setChosen } from '../../../shell/chosenRecord.ts';
import { meaningOf } from '../../../shell/formats/meanings.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';

interface DepositType {
  name: string;
  code: string;
}

export type OfferedDeposit = ReturnType<typeof offeredDeposit>;

const offeredDeposit = (type: DepositType) => ({ ...type, meaning: meaningOf(type.name) });

export type FundingAccount = DebitAccount & Pick<FundingRecord, 'isNomineeRequired'>;

export interface NewDeposit {
  type: DepositType;
  account: FundingAccount;
  /** Without separators. */
  amount: string;
  referral: string;
  offer: WaiverOffer;
  nomination?: Nomination;
  waiver?: 'Y' | 'N';
  opened?: Opened;
  isRefused?: boolean;
  /** Opened without the nominee, as the bank couldn't register them. */
  isUnnamed?: boolean;
}

/** Shows the available types. Some of the bank's lists name one twice. */
export function offerTypes(types: DepositType[]): void {
  const codes = types.map(({ code }) => code);
  const different = types.filter(({ code }, place) => codes.indexOf(code) === place);
  fillList('depositTypes', different.map(offeredDeposit));
}

export const chosenType = (): DepositType => chosenRecord<DepositType>('types')!;

export function chooseType(row: Element): void {
  setChosen(document.getElementById('types')!, recordOf<OfferedDeposit>(row));
  void callArea('proceed');
}

export const typesOf = (categories: DepositCategory[] = []): DepositType[] =>
  categories.flatMap(({ subCategory = [] }) =>
    subCategory.map(({ type, Value }) => ({ name: type, code: Value })),
  );

/** Offers the accounts that can pay. Returns false after telling the customer that there are none. */
export function offerFunding(
  { RelationTypeList = [] }: OpeningParameters,
  records: FundingRecord[] = [],
  changed?: (account: FundingAccount) => void,
): Promise<boolean> {
  const accounts = findAccounts({ kinds: ['SB', 'CA', 'OD'], relations: RelationTypeList }, records);
  const offered: FundingAccount[] = accounts.map((account: FundingRecord) => ({
    ...offeredAccount(account),
    isNomineeRequired: account.isNomineeRequired,
  }));
  return offerNeededAccounts('FromAccRow', offered, {
    changed(account) {
      forgiveForm();
      changed?.(account);
    },
  });
}

/** Offers the numbers from 1 up, after the option for none. */
export function offerNumbers(id: ElementId, last: number): void {
  fillSelect(
    id,
    Array.from({ length: last }, (_, place) => `${place + 1}`),
  );
}

interface Limits {
  least: string | number;
  most: string | number;
  balance: string;
  /** What the customer reads if the account doesn't hold enough. */
  uncovered: string;
}

export function amountRules({ least, most, balance, uncovered }: Limits): Rule[] {
  return [
    [Boolean, 'Amount cannot be empty'],
    [isAtLeast(least), `Minimum deposit amount to be Rs.${unsigned(least)}`],
    [isAtMost(most), `Maximum deposit amount to be Rs.${unsigned(most)}`],
    [isAtMost(balance), uncovered],
    [isAmount, 'Please Enter the Correct Value'],
    [hasNoFraction, 'Amount cannot be in decimals'],
  ];
}

/** The referral code is optional. */
export const referralField: FormField = [
  'referral',
  [({ length }) => length === 0 || length >= 4, 'Referral Code length should be minimum 4'],
];

export const launchForm15 = (): void => openScreen('ServiceRequests');

publish(fernlight.app, { chooseType, launchForm15 });
