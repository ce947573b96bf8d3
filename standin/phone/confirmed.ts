/**
 * Customers order what they have read. Reports what an order has and its confirmation lacks, as no test would look for a
 * forgotten row. It compares texts, so it may also report an entry that a row has in other words.
 */
export function checkConfirmed(envelope: string): void {
  const { threeFactorAuthReq, twoFactorAuthReq } = JSON.parse(envelope).fernlightBody;
  const order = threeFactorAuthReq ?? twoFactorAuthReq;
  const page = document.querySelector('.pt-page-current');
  const rows = page?.querySelector('#orderRows');
  if (!order?.PinNo || !page || !rows?.textContent) return;
  const ordered = valuesIn(order);
  const confirmed = bare(rows.closest('[data-view]')?.textContent ?? '');
  for (const field of page.querySelectorAll<HTMLInputElement | HTMLSelectElement>(shownFields)) {
    const value = bare(field.value);
    const name = field instanceof HTMLSelectElement ? bare(field.selectedOptions[0]?.text ?? '') : value;
    // Shorter ones could be part of anything.
    const isOrdered = value.length > 2 && ordered.includes(value);
    // A masked number ends with two or four of its digits.
    const masked = new RegExp(`xx\\w{0,2}${value.slice(-2)}`);
    const isConfirmed = confirmed.includes(value) || confirmed.includes(name) || masked.test(confirmed);
    if (isOrdered && !isConfirmed && !needsNoRow.test(field.id))
      console.error(
        `Not confirmed: the order has "${field.value}" of "${field.id}". Add it to the flow's rows or, if another row stands for it, to needsNoRow in standin/phone/confirmed.ts`,
      );
  }
}

/** "1,000.00" reads as "₹ 1,000.00", and "05-Sep-2026" as "5 Sep 2026". */
const bare = (text: string) => text.replace(/^0|[^\p{L}\p{N}]/gu, '').toLowerCase();

const valuesIn = (part: unknown): string[] =>
  typeof part === 'object' && part ? Object.values(part).flatMap(valuesIn) : [bare(String(part))];

/** Secrets, codes of the bank's staff, and details of what another row names. */
const needsNoRow = /Sec_ans|referral|Category|State|Country|^(nominee|guardian)/;

const shownFields = '.field:not(.dispnone) > .field-box > [name]:not([type=password])';
