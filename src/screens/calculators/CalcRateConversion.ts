/*
 * Converts an amount in rupees at the bank's rate and prepares the reply for the page. A
 * conversion starts either when a currency is picked or when the customer taps Convert, and both
 * paths check the amount first. The selected code is kept in `currency`, while the field shows its
 * name.
 */
import { type Conversion, convertRupees } from '../../bank/calculators.ts';
import { fillField } from '../../kit/field/values.ts';
import { fillList } from '../../kit/list/list.ts';
import { pick } from '../../kit/picker/picker.ts';
import { isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { checkField, showFault } from '../../kit/rules/rules.ts';
import { currencySymbol } from '../../runtime/formats/currency.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { unsigned } from '../../shell/amounts/amountTexts.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

/** The bank has a rate for these. */
const currencies: Record<string, string> = {
  USD: 'US dollar',
  EUR: 'Euro',
  GBP: 'Pound sterling',
  AED: 'UAE dirham',
  SGD: 'Singapore dollar',
  JPY: 'Japanese yen',
  CHF: 'Swiss franc',
  THB: 'Thai baht',
};

const pictures = 'styles/QZR/img/';

/**
 * The code of the selected currency, such as 'USD', or empty until one is picked.
 */
let currency = '';

function isAmountRight(): boolean {
  return checkField('rateConvCalc_Amt', [isPositiveAmount, 'Please enter a valid amount.']);
}

export async function openCurrencyOption(): Promise<void> {
  // The picker leads straight to a conversion, so the amount has to be right before it opens.
  if (!isAmountRight()) return;
  const chosen = await pick({
    title: 'Currency',
    from: Object.keys(currencies),
    show: (code) => ({
      title: currencies[code],
      detail: code,
      icon: 'international',
      picture: `${pictures}${code}.svg`,
    }),
  });
  // Closing the picker without a choice keeps the earlier currency and its result.
  if (!chosen) return;
  currency = chosen;
  fillField('rateConvCalc_converTo', currencies[chosen]);
  await callRateConversionCalculator();
}

export function converterValidation(): void {
  showFault('rateConvCalc_converTo', !currency && 'Please select the currency.');
  // The amount is checked first, so its fault shows even when the currency is missing too. With
  // the operands swapped, a customer without a currency would learn of a wrong amount only on the
  // next attempt.
  if (isAmountRight() && currency) void callRateConversionCalculator();
}

async function callRateConversionCalculator(): Promise<void> {
  // The result on show is for another amount.
  hide('result');
  // The amount is read once, before the call, so the result shows the amount that was sent even if
  // the field changes meanwhile.
  const amount = typedIn('rateConvCalc_Amt');
  const { custId, mobNo } = Qzr.custDetails;
  // The currency code travels as `BranchCode`. `Tranamt` goes through a number to drop needless
  // zeros: '0500.50' is sent as '500.5', while the page shows the amount as typed.
  const request = callEnvelope('0008', {
    CustID: custId,
    AcctNo: null,
    Option: '10',
    MobileNo: mobNo,
    BranchCode: currency,
    Trandate: null,
    SequenceNo: null,
    Tranamt: String(Number(amount)),
    Claimamt: null,
    Description: null,
    Module: '1',
  });
  const reply = await callBank(convertRupees, request, { noRecords: startOver });
  // The old result is already hidden, so a failed call leaves none on the page.
  if (!reply) return;
  const { Converter: conversions = [] } = openEnvelope(reply) ?? {};
  fillList(
    'conversions',
    conversions.map((conversion) => shownConversion(conversion, amount)),
  );
  show('result');
}

/**
 * The customer reads the message first, and then the screen is opened anew.
 */
async function startOver(): Promise<void> {
  await tell('PLQ-ERROR', 'No response data.');
  openScreen('CalcRateConversion');
}

/** An amount in both currencies, each with its flag. */
export type ShownConversion = ReturnType<typeof shownConversion>;

/**
 * The page takes its field names from this return type, so a property renamed here must be renamed
 * there too.
 */
function shownConversion({ Currency, ConvertedAmt, Rate }: Conversion, amount: string) {
  // The picture's name comes from outside.
  const code = /^[A-Za-z]+$/.test(Currency) ? Currency : '';
  // 'USD' gets the picture 'styles/QZR/img/USD.svg' and the name 'US dollar'. 'AUD' is not in
  // `currencies`, so it gets a picture path but is shown by its code. A value such as 'US/D' fails
  // the letters test and has no picture path, and its name is the text as received.
  return {
    InrAmt: amount,
    rupeeFlag: `${pictures}india.svg`,
    flag: code && `${pictures}${code}.svg`,
    name: currencies[code] ?? Currency,
    rate: `1 ${Currency} = ${currencySymbol()}\u00a0${Rate}`,
    converted: `${Currency}\u00a0${unsigned(ConvertedAmt)}`,
  };
}
