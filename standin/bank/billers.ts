/*
 * Keeps a fixed list of billers and checks what requests say about them. Small helpers describe
 * the parameters by which a biller knows its customers, and another joins these with common
 * defaults to a whole record; at both levels, the last argument overrides the defaults. The list
 * is built once, as the module loads, so the constants that it uses must stand above it. A check
 * finds the biller by its id, compares name and category through agree, tests the customer's
 * values by the parameters' patterns and throws at the first mismatch.
 */
import type { Biller, Parameter } from '../../src/bank/billerRecords.ts';
import { agree } from './agree.ts';

/** A number that the biller has given its customer. */
const digits = (name: string, length: number, more: Partial<Parameter> = {}): Parameter => ({
  parameter_name: name,
  data_type: 'Numeric',
  optional: 'N',
  regex: `^[0-9]{${length}}$`,
  error_message: `Please enter your ${name} of ${length} digits.`,
  ...more,
});

/**
 * The pattern takes 3 to 30 letters, digits, spaces, slashes and hyphens: "12/B" passes, "7B" is
 * too short. An own error_message in `more` replaces the general one.
 */
const text = (name: string, more: Partial<Parameter> = {}): Parameter => ({
  parameter_name: name,
  data_type: 'AlphaNumeric',
  optional: 'N',
  regex: '^[A-Za-z0-9 /-]{3,30}$',
  error_message: `Please enter a valid ${name}.`,
  ...more,
});

/**
 * The name keeps its spelling for display, while the value is in capitals: 'Tamil Nadu' has the
 * value 'TAMIL NADU'. Unlike the other kinds, a list has no regex.
 */
const list = (name: string, values: string[], more: Partial<Parameter> = {}): Parameter => ({
  parameter_name: name,
  data_type: 'List',
  optional: 'N',
  list_of_values: values.map((value) => ({ name: value, value: value.toUpperCase() })),
  ...more,
});

/** A biller of the national network, whose bills are fetched, unless `more` says otherwise. */
function biller(
  billerid: string,
  biller_category: string,
  biller_name: string,
  authenticators: Parameter[],
  more: Partial<Biller> = {},
): Biller {
  // The id is also part of the network's id: 'KAVE' becomes 'KAVE00000000BBPS'. As `more` comes
  // last and is spread one level deep, allowed_payment_methods given there replaces the whole
  // default list, so an entry must repeat the limits that it wants to keep.
  return {
    billerid,
    biller_name,
    biller_legal_name: `${biller_name} Limited`,
    biller_category,
    biller_type: 'BILLER',
    online_validation: 'Y',
    partial_pay: 'N',
    isbillerbbps: 'Y',
    bbps_billerid: `${billerid}00000000BBPS`,
    authenticators,
    allowed_payment_methods: [
      { payment_method: 'BankAccount', autopay_allowed: 'Y', min_limit: '1.00', max_limit: '50000.00' },
    ],
    ...more,
  };
}

/**
 * Meant to be spread first, so that a biller can still take single members back: Lakeside Homes
 * sets partial_pay to 'N' again after it.
 */
const withoutFetch = { online_validation: 'N', biller_type: 'PAYEE', partial_pay: 'Y' };
/** The app pays from accounts alone, so the limits of the other methods don't matter. */
const withoutAutopay = (min_limit: string, max_limit: string): Partial<Biller> => ({
  allowed_payment_methods: [
    { payment_method: 'CreditCard', autopay_allowed: 'N', min_limit: '500.00', max_limit: '700.00' },
    { payment_method: 'BankAccount', autopay_allowed: 'N', min_limit, max_limit },
    { payment_method: 'UPI', autopay_allowed: 'N', min_limit: '2.00', max_limit: '3.00' },
  ],
});

/**
 * Each town is joined with each school, which makes 10 times 5, or 50, billers of one category.
 * The position here is the first part of their ids, so a new town belongs at the end; elsewhere it
 * would shift the ids of those after it.
 */
const towns = [
  'Aluva',
  'Belur',
  'Chittur',
  'Dharwad',
  'Erode',
  'Gokarna',
  'Hampi',
  'Kollam',
  'Mandya',
  'Ooty',
];
/**
 * The position is the last part of the id: Chittur is at 2 and 'Institute of Design' at 3, so ED23
 * is 'Chittur Institute of Design'. The ids stay distinct as long as towns or schools have no more
 * than ten entries.
 */
const schools = [
  'Public School',
  'College of Arts',
  'Girls School',
  'Institute of Design',
  'Evening College',
];

/**
 * One object serves several prepaid billers, so a change to it would show in all of them.
 */
const mobileNumber = digits('Mobile Number', 10, { seq: '1' });

/**
 * Ids must be distinct, because a search takes the first match. Names needn't be: 'Vayu Mobile' is
 * VAYU for postpaid and VAYP for prepaid numbers.
 */
export const billers: Biller[] = [
  biller('KAVE', 'Electricity', 'Kaveri Power Supply', [digits('Consumer Number', 10)], {
    biller_bill_copy: '/offers/sampleBill.svg',
    // Its bills are lower. They are paid as a whole, and the limits are for amounts that customers choose.
    allowed_payment_methods: [
      { payment_method: 'BankAccount', autopay_allowed: 'Y', min_limit: '700.00', max_limit: '50000.00' },
    ],
  }),
  biller('MALE', 'Electricity', 'Malenad Electricity Board', [
    list('Subdivision', ['Hassan', 'Sakleshpur', 'Chikmagalur']),
    digits('RR Number', 8),
  ]),
  biller('NETR', 'Water', 'Netravati Water Works', [digits('Connection Number', 7)], { partial_pay: 'Y' }),
  biller('DEEP', 'Gas', 'Deepam City Gas', [digits('Customer Number', 9)]),
  biller('AGNI', 'LPG Cylinder', 'Agni Cooking Gas', [
    text('Distributor ID', { error_message: "Please enter your distributor's ID." }),
    digits('Mobile Number', 10),
  ]),
  biller('SAGB', 'Broadband Postpaid', 'Sagar Broadband', [text('User Name')], { partial_pay: 'Y' }),
  biller('TARA', 'Landline Postpaid', 'Tara Telephones', [
    digits('Telephone Number', 11),
    digits('Account Number', 10, { optional: 'Y' }),
  ]),
  biller('VAYU', 'Mobile Postpaid', 'Vayu Mobile', [digits('Mobile Number', 10)]),
  biller('TARM', 'Mobile Postpaid', 'Tara Mobile', [digits('Mobile Number', 10)], {
    ...withoutAutopay('1.00', '50000.00'),
  }),
  biller('ROHI', 'Cable TV', 'Rohini Cable', [digits('Set-top Box Number', 12)]),
  biller('ASHR', 'Life Insurance', 'Ashray Life', [digits('Policy Number', 9), text('Date of Birth')]),
  biller('LAKE', 'Credit Card', 'Nila Bank Cards', [digits('Credit Card', 16)], { partial_pay: 'Y' }),
  biller('VRID', 'Loan Repayment', 'Vriddhi Finance', [text('Loan Account Number')], { partial_pay: 'Y' }),
  biller('MYSR', 'Municipal Taxes', 'Mysuru City Corporation', [digits('Property Number', 8)]),
  biller(
    'LHOM',
    'Housing Society',
    'Lakeside Homes',
    [text('Flat Number'), text('Tower', { optional: 'Y' })],
    {
      ...withoutFetch,
      ...withoutAutopay('100.00', '25000.00'),
      partial_pay: 'N',
      isbillerbbps: 'N',
    },
  ),
  biller('ANNA', 'Donation', 'Annapurna Kitchens', [text('Donor Name'), text('PAN', { optional: 'Y' })], {
    ...withoutFetch,
    ...withoutAutopay('10.00', '100000.00'),
  }),
  biller('NIVA', 'Rental Payment', 'Nivas Homes', [text('Flat Number')], withoutFetch),
  biller('PATR', 'Subscription', 'Patrika Daily', [digits('Subscriber Number', 6)], {
    online_validation: 'N',
  }),
  biller('GRAN', 'Clubs and Associations', 'Granthalaya Book Club', [
    ...['Member Number', 'Branch', 'Card Number', 'Shelf', 'Season', 'Guardian'].map((name) => text(name)),
  ]),
  biller('VAYP', 'Mobile Prepaid', 'Vayu Mobile', [mobileNumber]),
  biller('TARP', 'Mobile Prepaid', 'Tara Mobile', [mobileNumber], { isbillerbbps: 'N' }),
  // Sells plans only.
  biller('JIOPRE', 'Mobile Prepaid', 'Lehar Mobile', [mobileNumber, text('Id', { seq: '2' })], {
    additional_validation_details: [text('Plan Id')],
  }),
  biller(
    'SETP',
    'Mobile Prepaid',
    'Setu Mobile',
    [
      mobileNumber,
      list('Circle', ['Karnataka', 'Kerala', 'Tamil Nadu'], { seq: '2' }),
      text('Id', { seq: '3' }),
    ],
    { bbps_billerid: 'BSNL00000NATHL' },
  ),
  biller('AKAS', 'DTH', 'Akash Television', [digits('Subscriber Number', 10, { seq: '1' })], {
    ...withoutAutopay('100.00', '10000.00'),
  }),
  biller('ROHD', 'DTH', 'Rohini Direct', [digits('Mobile Number', 10, { seq: '1' })]),
  ...towns.flatMap((town, row) =>
    schools.map((school, column) =>
      biller(`ED${row}${column}`, 'Education', `${town} ${school}`, [digits('Roll Number', 6)]),
    ),
  ),
];

/**
 * All members are optional, so requests that say more or less about a biller fit. Only the id is
 * needed for the check to succeed.
 */
interface Named extends Partial<Pick<Biller, 'billerid' | 'biller_name' | 'biller_category'>> {
  authenticators?: { parameter_name: string; value?: string }[];
}

/** Makes sure that a request describes a biller as it is, and its customer as the biller knows them. */
export function checkBiller(request: Named): Biller {
  const { billerid = '', biller_name, biller_category, authenticators = [] } = request;
  const biller = billerOf(billerid);
  // A request without an id ends here too, so the rest can count on a biller.
  if (!biller) throw new Error(`There is no biller ${billerid}`);
  // A name that is sent must match exactly, capitals included; one that is left out isn't missed.
  if (biller_name !== undefined) agree(request, { biller_name: biller.biller_name });
  // Some billers have none in the app's list.
  if (biller_category) agree(request, { biller_category: biller.biller_category });
  // Empty values are passed over, so an optional parameter may stay blank. For KAVE, a Consumer
  // Number of "123456789" has nine digits where the pattern wants ten, so it throws.
  for (const { parameter_name, value = '' } of authenticators) {
    const asked = biller.authenticators?.find((parameter) => parameter.parameter_name === parameter_name);
    if (value && !new RegExp(asked?.regex ?? '').test(value))
      throw new Error(`${biller.biller_name} knows no ${parameter_name} "${value}"`);
  }
  return biller;
}

/**
 * An unknown id gives undefined, which callers have to handle; the check above turns it into an
 * error.
 */
export const billerOf = (id: string): Biller | undefined => billers.find(({ billerid }) => billerid === id);
