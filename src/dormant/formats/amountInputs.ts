import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNull } from '../../runtime/values.ts';

/** What an amount field holds, and how many decimals it takes. */
function readAmount(input: Element) {
  const { data, util } = fernlight;
  const definition = data.scrmetadata.elmsmap[util.getObjIdWORowNumber(input)];
  const decimals = util.getDecimalPoints(definition, util.getObjRowNumber(input));
  return { value: data.getObjValue(input), decimals };
}

function writeAmount(input: Element, amount: unknown, decimals: number): void {
  const { data, user, util } = fernlight;
  const { decimalseperator, thousandseperator, numbermask } = user;
  const plain = util.unFormatNumber(amount, thousandseperator);
  const shown = util.formatNumber(plain, decimalseperator, thousandseperator, decimals, numbermask);
  data.setObjValue(input, shown);
}

/** Groups an amount when the customer leaves its field. Short forms such as "1.5L" are written out. */
function formatNumberObj(input: Element): void {
  const { data, util, val } = fernlight;
  const { value, decimals } = readAmount(input);
  if (isNull(value)) return;
  const amount = util.formatLiteralToNumber(value);
  // The field's rules are about the number that a short form stands for.
  if (amount !== value) data.setObjValue(input, amount);
  if (val.validateNumber(input)) data.setObjValue(input, '');
  else if (val.isNumber(amount)) writeAmount(input, amount, decimals);
  else util.displayMessage('VYL-CNT-078');
}

/** Groups an amount while it is typed. */
function formatAmount(input: Element): void {
  const { data, user, util, val } = fernlight;
  const { value, decimals } = readAmount(input);
  const { decimalseperator, thousandseperator } = user;
  const [, typedDecimals, ...more] = value.split(decimalseperator);
  // The customer is about to type decimals.
  if (typedDecimals === '' && more.length === 0) return;
  const plain = util.unFormatNumber(value, thousandseperator);
  if (val.isNumber(plain)) writeAmount(input, value, typedDecimals === undefined ? 0 : decimals);
  else data.setObjValue(input, plain.slice(0, -1));
}

const util = { formatNumberObj, formatAmount };
publish(fernlight.util, util);
declare module '../../runtime/namespace.ts' {
  interface Util extends Published<typeof util> {}
}
