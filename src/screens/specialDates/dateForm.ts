import type { DateChange, SavedDate } from '../../bank/specialDates.ts';
import { fillField, fillKnown } from '../../kit/field/values.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { isPositive, isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { ifAny, readFields } from '../../kit/rules/rules.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { category, isMoney, subcategory } from './dateKinds.ts';
import { frequencies } from './frequencies.ts';
import { changeDates } from './shared/dates.ts';

/** A date as entered in the form. */
export interface SpecialDate {
  category: string;
  subcategory: string;
  name: string;
  day: string;
  /** The frequency's code. Dates without an amount recur every year. */
  frequency: string;
  amount: string;
  remarks: string;
}

const frequencyOf = (written = ''): string =>
  frequencies.find(({ val, desc }) => [val, desc.trim()].includes(written))?.val ?? '';

const labelOf = (code: string): string => frequencies.find(({ val }) => val === code)!.desc;

/** Shows a date in the form, or an empty form. */
export function fillDate(date?: SavedDate): void {
  const hasMoney = isMoney(category());
  paintRows('dateKind', [
    ['Category', category()],
    ['For', subcategory()],
  ]);
  showIf(hasMoney, 'dateFrequency', 'dateAmount');
  fillKnown('dateName', date?.SubCatDispname);
  fillField('dateDay', date?.SpecialDate);
  fillField('dateFrequency', date && frequencyOf(date.Frequency));
  // The bank sends "0.00" if there is no amount.
  fillField('dateAmount', isPositive(date?.Amount ?? '') ? unsigned(date?.Amount) : '');
  fillKnown('dateRemarks', date?.Remarks);
}

/** Returns the date in the form, or undefined after marking every wrong field. */
export function readDate(): SpecialDate | undefined {
  const date = readFields({
    name: ['dateName', [QzrPattern.alphaNumeric, 'Please Enter Valid Name']],
    day: ['dateDay', [Boolean, 'Please Select Date']],
    frequency: ['dateFrequency', [Boolean, 'Please Enter Frequency']],
    amount: ['dateAmount', [(typed) => !typed || isPositiveAmount(typed), 'Please enter a valid amount.']],
    remarks: ['dateRemarks', ifAny(QzrPattern.alphaNumeric, 'Please enter a valid Remarks.')],
  });
  return (
    date && { category: category(), subcategory: subcategory(), ...date, frequency: date.frequency || '1' }
  );
}

export function dateRows(date: SpecialDate): Row[] {
  const hasMoney = isMoney(date.category);
  return [
    ['Category', date.category],
    ['For', date.subcategory],
    ['Name', date.name],
    ['Date', momentText(date.day)],
    hasMoney && ['Remind me', labelOf(date.frequency)],
    hasMoney && ['Amount', rupees(date.amount)],
    ['Remarks', date.remarks],
  ];
}

/** The step of a flow that sends the date to the bank. */
export function saveDate(serviceInterfaceName: 'Add_Special_Date' | 'Edit_Special_Date', done: string) {
  return (date: SpecialDate): Promise<boolean> => {
    const change: DateChange = {
      category: date.category,
      subcategory: date.subcategory,
      subcatDispname: date.name,
      SpecialDate: date.day,
      Remarks: date.remarks,
      Frequency: date.frequency,
      Amount: date.amount,
      serviceInterfaceName,
    };
    return changeDates(change, done);
  };
}

/** Names are kept in capitals. */
export function DisplayNameUpper(field: HTMLInputElement): void {
  field.value = field.value.toUpperCase();
}
