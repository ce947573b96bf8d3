import { showFault } from '../../../kit/rules/rules.ts';
import { setText, typedIn } from '../../../runtime/page/text.ts';
import { hide, show } from '../../../runtime/page/visibility.ts';
import { isBlocked, tellBlocked } from '../../../shell/availability/switches.ts';
import { showLimitsOf } from '../../../shell/payments/limits.ts';
import { showCharge } from './charges.ts';
import { isNetworkOpen } from './networks.ts';
import { type PayType, payTypes } from './payTypes.ts';

interface Names {
  /** IMPS, among the bank's switches. */
  imps: string;
  /** The screen's questions about the networks, in the bank's records. */
  questions: Record<'NEFT' | 'RTGS', string>;
  /** The name of a payment type in requests for limits and charges. */
  of(type: PayType): string;
}

export function radioOf(type: string): HTMLInputElement | null {
  return document.querySelector(`[name=payType][value="${type}"]`);
}

/** Lets the customer select the payment type. A tapped type counts once the bank says that it is open. */
export function payTypeChoice(names: Names) {
  let chosen: PayType | undefined;

  async function choosePayType({ value }: HTMLInputElement): Promise<void> {
    const type = value as PayType;
    if (type !== 'IMPS_IFSC') {
      if (await isNetworkOpen(type, `fernlight.app.${names.questions[type]}`)) take(type);
    } else if (isBlocked(names.imps)) tellBlocked(names.imps);
    else take(type);
    const radio = radioOf(type);
    if (!radio?.checked || chosen === type) return;
    radio.checked = false;
    if (chosen) radioOf(chosen)!.checked = true;
  }

  function take(type: PayType): void {
    chosen = type;
    showFault('payType');
    const { note } = payTypes.find((one) => one.type === type)!;
    for (const id of ['payTypeText', 'confirmNote'] as const) setText(id, note);
    show('payTypeNote');
    void showLimitsOf(names.of(type));
    tellCharge();
  }

  function tellCharge(): void {
    void showCharge(chosen && names.of(chosen), typedIn('amt_Within'));
  }

  function forget(): void {
    if (chosen) radioOf(chosen)!.checked = false;
    chosen = undefined;
    showFault('payType');
    hide('payTypeNote');
    setText('confirmNote', '');
    tellCharge();
  }

  /** The type, or undefined after asking the customer to select one. */
  function read(): PayType | undefined {
    showFault('payType', !chosen && 'Please select a payment type.');
    return chosen;
  }

  return { choosePayType, tellCharge, forget, read, chosen: () => chosen };
}
