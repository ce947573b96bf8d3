import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { readDay } from '../../../src/runtime/formats/days.ts';
import type { SavedDate } from '../../../src/screens/branches/shared/datesService.ts';
import { inDays } from '../days.ts';
import { perPhone } from '../phone.ts';
import type { Searchable, Services } from '../service.ts';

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

const dates = perPhone((): SavedDate[] => [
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
    Frequency: '12',
    Remarks: '',
    Amount: '18500',
  },
]);

const answered = (response: object) => ({ SpecialDateRes: { statusCode: '0', response } });
const done = () => answered({ ErrorCode: '00', ErrorMessage: 'Success' });

interface Request {
  SpecialDateReq: Record<string, string>;
}

const savedFrom = ({ SpecialDateReq: request }: Request): SavedDate => ({
  category: request.category,
  SubCategory: request.subcategory,
  SubCatDispname: request.subcatDispname,
  SpecialDate: writeDate(readDay(request.SpecialDate)!, 'yyyy-MM-dd HH:mm:ss'),
  Frequency: request.Frequency,
  Remarks: request.Remarks,
  Amount: request.Amount,
});

/** The date that a request names. One with a new name is the first of its kind. */
function placeOf(list: SavedDate[], { category, subcategory, ...names }: Record<string, string>): number {
  const ofKind = list.filter((date) => date.category === category && date.SubCategory === subcategory);
  const name = names.subcatDispname ?? names.sub_cat_disp_name;
  return list.indexOf(ofKind.find(({ SubCatDispname }) => SubCatDispname === name) ?? ofKind[0]);
}

export const searchable: Searchable[] = [
  { name: 'Reminders', action: 'Remind Me', words: 'birthday, anniversary, remind me, special dates' },
];

/** The dates that customers want to be reminded of. */
export const services: Services = {
  SpecialDatesInitValidator: ({ SpecialDateReq: { CatName } }) =>
    CatName
      ? answered({ data: (kinds[CatName] ?? []).map((SUB_CATEGORY) => ({ SUB_CATEGORY })) })
      : answered({ data: Object.keys(kinds).map((CATEGORY) => ({ CATEGORY })) }),
  'SpecialDatesWrapper View_Special_Date': (_request, phone) => answered({ data: dates(phone) }),
  'SpecialDatesWrapper Add_Special_Date': (request, phone) => {
    dates(phone).push(savedFrom(request));
    return done();
  },
  'SpecialDatesWrapper Edit_Special_Date': (request, phone) => {
    dates(phone).splice(placeOf(dates(phone), request.SpecialDateReq), 1, savedFrom(request));
    return done();
  },
  'SpecialDatesWrapper Delete_Special_Date': ({ SpecialDateReq }, phone) => {
    dates(phone).splice(placeOf(dates(phone), SpecialDateReq), 1);
    return done();
  },
};
