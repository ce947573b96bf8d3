/** "1,000.00" reads as "₹ 1,000.00", and "05-Sep-2026" as "5 Sep 2026". */
const bare = (text: string) => text.replace(/^0|[^\p{L}\p{N}]/gu, '').toLowerCase();

const valuesIn = (part: unknown): string[] =>
  typeof part === 'object' && part ? Object.values(part).flatMap(valuesIn) : [bare(String(part))];

/** Secrets, codes of the bank's staff, and details of what another row names. */
const needsNoRow = /Aadhaar|Sec_ans|referral|Category|State|Country|^(nominee|guardian)/;

/** Customers order what they have read. Reports entries that an order has, and its confirmation hasn't. */
export function checkConfirmed(envelope: string): void {
  const { threeFactorAuthReq, twoFactorAuthReq } = JSON.parse(envelope).fernlightBody;
  const order = threeFactorAuthReq ?? twoFactorAuthReq;
  const page = document.querySelector('.pt-page-current');
  const rows = page?.querySelector('#orderRows');
  if (!order?.PinNo || !page || !rows?.textContent) return;
  const ordered = valuesIn(order);
  const confirmed = bare(rows.closest('[data-view]')?.textContent ?? '');
  const typed = 'input:not([type=radio], [type=checkbox], [type=password], [type=hidden]), textarea, select';
  for (const field of page.querySelectorAll<HTMLInputElement | HTMLSelectElement>(typed)) {
    const value = bare(field.value);
    const name = field instanceof HTMLSelectElement ? bare(field.selectedOptions[0]?.text ?? '') : value;
    // Shorter ones could be part of anything.
    const isOrdered = value.length > 2 && ordered.includes(value);
    const isConfirmed = [value, name].some((text) => confirmed.includes(text));
    if (isOrdered && !isConfirmed && !needsNoRow.test(field.id))
      console.error(
        `Not confirmed: the order has "${field.value}" of "${field.id}". Add it to the flow's rows`,
      );
  }
}
