import { type GoldProduct, listGoldProducts } from '../../bank/calculators.ts';
import { callBank } from '../../shell/requests/callBank.ts';

let products: GoldProduct[] | undefined;

/** The bank's products, fetched once while the screen is open. */
export async function fetchGoldProducts(): Promise<GoldProduct[] | undefined> {
  if (!products) {
    const reply = await callBank(listGoldProducts, {});
    products = reply && (reply.Response ?? []);
  }
  return products;
}
