/*
 * Answers the currency and gold loan calculators from fixed figures, so no reply depends on the
 * customer or changes any state. A conversion divides the rupee amount by the table's rate for the
 * currency, while the gold loan reply ignores its request.
 */
import { convertRupees, listGoldProducts } from '../../../src/bank/calculators.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/** Rupees for one unit. */
const rates: Record<string, number> = {
  USD: 83.42,
  EUR: 90.15,
  GBP: 105.6,
  AED: 22.71,
  SGD: 61.88,
  JPY: 0.55,
  CHF: 93.75,
  THB: 2.31,
};

export const searchable: Searchable[] = [
  {
    name: 'What your rupees are worth abroad',
    action: 'CalcRateConversion',
    words: 'forex, exchange rate, dollar, currency',
  },
  { name: 'Calculator', action: 'Calculator', words: 'emi, instalment, what will it cost, interest' },
];

export const services: Services = {
  RateConversionCalculator: answers(convertRupees, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) => {
    // The currency code arrives in BranchCode. Tranamt is in rupees, so 8342 with USD gives 8342 /
    // 83.42 = "100.00". The code needs an entry in rates, because toFixed is called on the rate
    // itself.
    const { BranchCode: Currency, Tranamt } = OMBRINEREQUEST;
    const conversion = {
      Currency,
      ConvertedAmt: (Number(Tranamt) / rates[Currency]).toFixed(2),
      Rate: rates[Currency].toFixed(2),
    };
    return { OMBRINMOBRES: { Response: { Converter: [conversion] } } };
  }),
  GoldLoanCalculator: answers(listGoldProducts, () => ({
    StatusCode: '0',
    Response: [
      { Category: 'Agriculture', '22CartGramRate': '4300', '24CartGramRate': '4700' },
      { Category: 'Business', '22CartGramRate': '4150', '24CartGramRate': '4550' },
      { Category: 'Personal', '22CartGramRate': '4000', '24CartGramRate': '4500' },
    ],
  })),
};
