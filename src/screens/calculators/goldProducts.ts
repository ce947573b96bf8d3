import { type GoldProduct, listGoldProducts } from '../../bank/calculators.ts';
import { callBank } from '../../shell/callBank.ts';

let isFresh = false;

/**
 * The bank's products, asked for once while the screen is open. When they can't be had, the earlier ones serve, and
 * the customer knows why.
 */
export async function fetchGoldProducts(): Promise<GoldProduct[] | undefined> {
  if (!isFresh) {
    const reply = await callBank(listGoldProducts, {});
    if (reply) {
      Qzr.ProductCategory = reply.Response ?? [];
      isFresh = true;
    }
  }
  return Qzr.ProductCategory;
}
