import { isPositive } from '../../../kit/rules/amountRules.ts';

/** A shop that is paid by its code. */
export interface Merchant {
  merchantId: string;
  merchantName: string;
  /** Set by the code. Empty if the customer enters it. */
  merchantAmount: string;
  /** Where the shop is. Shown beside the ID, which means nothing to customers. */
  merchantIdVal: string;
  /** The whole code, which the bank needs to reach the shop. */
  merchantData: string;
  /** What the customer entered before unlocking their cards. */
  amount?: string;
}

/** A shop has an ID with each card network that it accepts, under one of these numbers. */
const networks = ['02', '03', '04', '05', '06', '07'];
const rupee = '356';

/** Reads the code of a shop. Returns undefined for any other kind of code, or another currency than rupees. */
export function readMerchant(code: string): Merchant | undefined {
  const fields = readFields(code.trim());
  const network = networks.find((number) => fields.get(number));
  const name = fields.get('59');
  if (fields.get('00') !== '01' || !network || !name || (fields.get('53') ?? rupee) !== rupee)
    return undefined;
  const amount = fields.get('54') ?? '';
  return {
    merchantId: fields.get(network)!,
    merchantName: name,
    merchantAmount: isPositive(amount) ? amount : '',
    merchantIdVal: fields.get('60') ?? '',
    merchantData: code.trim(),
  };
}

/** A code is a row of fields: two digits for the number, two for the length, and the value. */
function readFields(code: string): Map<string, string> {
  const fields = new Map<string, string>();
  for (let rest = code; rest; ) {
    const [, number, length] = /^(\d\d)(\d\d)/.exec(rest) ?? [];
    const end = 4 + Number(length);
    if (!number || rest.length < end) return new Map();
    fields.set(number, rest.slice(4, end));
    rest = rest.slice(end);
  }
  return fields;
}
