import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';

/** What the bank lends per gram, with the fineness of the gold. */
export interface GoldProduct {
  Category: string;
  '22CartGramRate': string;
  '24CartGramRate': string;
}

export interface GoldProducts {
  StatusCode: string;
  Response?: GoldProduct[];
  ErrorMessage?: string;
}

let isFresh = false;

/**
 * The bank's products, asked for once while the screen is open. When they can't be had, the earlier ones serve, and
 * the customer knows why.
 */
export async function fetchGoldProducts(): Promise<GoldProduct[] | undefined> {
  if (!isFresh) {
    const reply = await callBank<GoldProducts>('GoldLoanCalculator', {});
    if (reply?.StatusCode === '0') {
      Qzr.ProductCategory = reply.Response ?? [];
      isFresh = true;
    } else if (reply?.StatusCode === '1') await tell('PLQ-INFO-001', reply.ErrorMessage);
    else if (reply) await tell('QZR-LOGIN-TECH');
  }
  return Qzr.ProductCategory;
}
