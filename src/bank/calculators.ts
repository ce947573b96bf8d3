import { codes, found, meant } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { Service } from './service.ts';

export interface Conversion {
  Currency: string;
  /** What the rupees are worth. */
  ConvertedAmt: string;
  /** Rupees for one unit. */
  Rate: string;
}

/** `BranchCode` is the currency. */
export const convertRupees: Service<
  Envelope<{ BranchCode: string; Tranamt: string }>,
  Enveloped<{ Converter?: Conversion[] }>
> = {
  name: 'RateConversionCalculator_Req',
  callId: 'RateConversionCalculator',
  // If anything around the conversions is missing, there are none.
  says: ({ OMBRINMOBRES: answer }) => found(answer?.Response ?? '', ({ Converter }) => Converter),
};

/** What the bank lends per gram, with the fineness of the gold. */
export interface GoldProduct {
  Category: string;
  '22CartGramRate': string;
  '24CartGramRate': string;
}

export const listGoldProducts: Service<
  object,
  { StatusCode: string; Response?: GoldProduct[]; ErrorMessage?: string }
> = {
  name: 'GoldLoanCalculator',
  says({ StatusCode, ErrorMessage: reason }) {
    return { verdict: meant(StatusCode, codes), notice: reason ? ['PLQ-INFO-001', reason] : undefined };
  },
};
