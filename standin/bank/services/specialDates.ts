/*
 * Keeps the dates that a customer wants to be reminded of, and answers the requests to list, add,
 * change and delete them. Each phone has one list, which begins with a few examples. The single
 * handler for changes tells the cases apart by the service name and by the fields that a request
 * has, and placeOf finds the entry that is meant.
 */
import {
  changeDate,
  type DateChange,
  listDateKinds,
  listDates,
  openDates,
  type SavedDate,
} from '../../../src/bank/specialDates.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { readDay } from '../../../src/runtime/formats/days.ts';
import { inDays } from '../days.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/**
 * The categories and, for each, its subcategories in the order in which they are sent. A category
 * that is not here gets an empty list.
 */
const kinds: Record<string, string[]> = {
  Anniversary: ['SELF', 'Parents', 'Others'],
  Birthday: ['SELF', 'Parents', 'Child'],
  'Due Date': [
    'Electricity',
    'Water Bill',
    'Gas cylinder booking',
    'Broadband /Postpaid/Landline',
    'Mobile Recharge',
    'DTH /Cable TV',
    'Credit card',
    'Loan installment',
    'Recurring Deposit(RD) Installments',
    'Term Deposit Maturity Date',
    'NACH/ECS',
    'Others',
  ],
  Payment: [
    'Rent',
    'Life Insurance',
    'Health Insurance',
    'Car Insurance',
    'Two wheeler Insurance',
    'Home Insurance',
    'Municipal tax',
    'Tax payment',
    'Mobile subscriptions',
    'Stocks Insurance',
  ],
};

/**
 * Days are kept as text with a time of midnight, the form in which placeOf compares them. The rent
 * is due twelve days after the list is made, so that one date lies close ahead.
 */
const dates = perPhone((): SavedDate[] => [
  {
    category: 'Anniversary',
    SubCategory: 'Parents',
    SubCatDispname: 'AMMA AND APPA',
    SpecialDate: '1984-02-11 00:00:00',
    Remarks: '',
  },
  {
    category: 'Birthday',
    SubCategory: 'Child',
    SubCatDispname: 'KIRAN',
    SpecialDate: '2015-06-02 00:00:00',
    Remarks: '',
  },
  {
    category: 'Birthday',
    SubCategory: 'Parents',
    SubCatDispname: 'AMMA',
    SpecialDate: '1961-03-07 00:00:00',
    Remarks: 'Call in the morning',
  },
  {
    category: 'Payment',
    SubCategory: 'Rent',
    SubCatDispname: 'FLAT IN JAYANAGAR',
    SpecialDate: inDays(12, 'yyyy-MM-dd 00:00:00'),
    Frequency: '3',
    Remarks: '',
    Amount: '0.00',
  },
]);

const answered = <Response>(response: Response) => ({ SpecialDateRes: { statusCode: '0', response } });

/**
 * Brings a day from a request into the form of the kept dates, since placeOf compares the two as
 * text.
 */
const dayOf = (text: string): string => writeDate(readDay(text)!, 'yyyy-MM-dd HH:mm:ss');

/** The date that a request names. If the name is new, the day tells which one is meant, or else it is the first. */
function placeOf(list: SavedDate[], change: DateChange): number {
  // The entries have no id, so the category and subcategory narrow the list first, and the name or
  // the day picks from what is left.
  const { category, subcategory } = change;
  const ofKind = list.filter((date) => date.category === category && date.SubCategory === subcategory);
  const name = 'subcatDispname' in change ? change.subcatDispname : change.sub_cat_disp_name;
  // A request without a day gets an empty text, which equals no kept date, so the search goes on
  // to the first of its kind.
  const day = 'SpecialDate' in change ? dayOf(change.SpecialDate) : '';
  // If AMMA is renamed to MOTHER, no entry has the new name, but the unchanged day 1961-03-07
  // still finds the old one. If name and day both change, the first entry of that kind is taken.
  const meant =
    ofKind.find(({ SubCatDispname }) => SubCatDispname === name) ??
    ofKind.find(({ SpecialDate }) => SpecialDate === day) ??
    ofKind[0];
  return list.indexOf(meant);
}

const change = answers(changeDate, ({ SpecialDateReq: request }, phone) => {
  const isNew = request.serviceInterfaceName === 'Add_Special_Date';
  const list = dates(phone);
  // Requests with subcatDispname carry a whole date to store. The others only name one, so nothing
  // is saved in its place.
  const saved =
    'subcatDispname' in request
      ? [
          {
            category: request.category,
            SubCategory: request.subcategory,
            SubCatDispname: request.subcatDispname,
            SpecialDate: dayOf(request.SpecialDate),
            Frequency: request.Frequency,
            Remarks: request.Remarks,
            Amount: request.Amount || '0.00',
          },
        ]
      : [];
  // One splice serves all three cases: a new date goes in at the end and removes nothing, a
  // changed one replaces the entry at its place, and a deletion removes the entry and puts nothing
  // back.
  list.splice(isNew ? list.length : placeOf(list, request), isNew ? 0 : 1, ...saved);
  return answered({ ErrorCode: '00', ErrorMessage: 'Success' });
});

export const searchable: Searchable[] = [
  { name: 'Reminders', action: 'Remind Me', words: 'birthday, anniversary, remind me, special dates' },
];

/** The dates that customers want to be reminded of. */
export const services: Services = {
  SpecialDatesInitValidator: answers(openDates, () =>
    answered({ data: Object.keys(kinds).map((CATEGORY) => ({ CATEGORY })) }),
  ),
  'SpecialDatesInitValidator SUBCAT': answers(listDateKinds, ({ SpecialDateReq: { CatName } }) =>
    answered({ data: (kinds[CatName] ?? []).map((SUB_CATEGORY) => ({ SUB_CATEGORY })) }),
  ),
  'SpecialDatesWrapper View_Special_Date': answers(listDates, (_request, phone) =>
    answered({ data: dates(phone) }),
  ),
  SpecialDatesWrapper: change,
};
