import type { FieldName } from '../form/binding.tsx';
import { Text } from '../form/Text.tsx';

interface Props {
  /** Id of the figures alone, without the currency. */
  id?: string;
  /** Field of the surrounding form or list that holds the amount. */
  field?: FieldName;
  /** Field of the same record that names the currency; without one it is rupees. */
  currency?: FieldName;
  /** The balance that a screen is about, a figure in a text, or one in a list. */
  size?: 'display' | 'lead' | 'body';
  /** Money that came in or went out gets its sign. */
  flow?: 'in' | 'out';
}

export function Amount({ id, field, currency, size = 'body', flow }: Props) {
  return (
    <span class={`amount amount-${size}${flow ? ` amount-${flow}` : ''}`}>
      <span class="amount-currency">{currency ? <Text kind="currency" field={currency} /> : '₹'}</span>
      {field ? <Text kind="amount" field={field} /> : <span id={id} />}
    </span>
  );
}
