import { HeaderButton } from '../../kit/page/Screen.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { toggleSecrets } from './VirtualDebitCard.ts';

/** Number and CVV of the selected card, masked until the customer asks for them with MPIN and OTP. */
export function CardSecrets({ cvv = true }: { cvv?: boolean }) {
  return (
    <div class="card-secrets">
      <Summary>
        <SummaryRow label="Card number">
          <span class="card-secret-number">**** **** **** ****</span>
        </SummaryRow>
        {cvv && (
          <SummaryRow label="CVV">
            <span class="card-secret-cvv">***</span>
          </SummaryRow>
        )}
      </Summary>
      <HeaderButton run={toggleSecrets} icon="show" label="Show or hide the card number" />
    </div>
  );
}
