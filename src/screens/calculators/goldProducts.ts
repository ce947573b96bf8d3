import { type GoldProduct, listGoldProducts } from '../../bank/calculators.ts';
import { callBank } from '../../shell/callBank.ts';

let isFresh = false;

/**
 * The bank's products, fetched once while the screen is open. If they don't arrive, returns the earlier ones after
 * telling the customer why.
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
