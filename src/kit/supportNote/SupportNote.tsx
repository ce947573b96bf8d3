import { bank } from '../../appconfig/bank.ts';

/** Whom customers can ask for help. `showSupportNumber` shows the number that the bank has given them. */
export function SupportNote({ purpose }: { purpose: string }) {
  return (
    <>
      - You can also contact our Customer Support at {bank.supportEmail} (or){' '}
      <span id="supportNumber">{bank.customerCareNumber}</span> {purpose}
    </>
  );
}
