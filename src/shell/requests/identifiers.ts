import { bankNow } from '../../runtime/formats/bankNow.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** A number made from the time and chance, between digits that say whose it is. It has at most 44 digits. */
export function uniqueNumber(before: string, after: string): string {
  const now = bankNow();
  const time = [now.getFullYear() % 100, now.getHours(), now.getMinutes(), now.getSeconds()].map(twoDigits);
  const random = Math.floor(Math.random() * 99900000000) + 1;
  const day = [twoDigits(now.getDate()), now.getMonth() + 1];
  const parts = [before, ...day, ...time, now.getMilliseconds(), random, after];
  return parts.join('').replace(/\D/g, '').slice(0, 44);
}

/** Identifies a bill payment or recharge. */
export function getUniqueMsgId(): string {
  return uniqueNumber('', Qzr.custDetails.custId || retrieve('USERID') || '');
}

export function getUniqueUPITxnID(): string {
  const fraction = () => Math.random().toString(34).slice(2);
  const source = `${Qzr.custDetails.custId}${Date.now()}${fraction()}${fraction()}`;
  const remaining = [...source.slice(0, 32).toUpperCase()];
  let id = 'QZR';
  while (remaining.length > 0) id += remaining.splice(Math.floor(Math.random() * remaining.length), 1);
  return id;
}

/** The customer's mobile number without the country code, as the older services need it. */
export function ownMobile(): string {
  const mobile = Qzr.custDetails.mobNo;
  return mobile.length === 12 ? mobile.slice(2) : mobile;
}

publish(fernlight.app.common, { getUniqueMsgId, getUniqueUPITxnID });
