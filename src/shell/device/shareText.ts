import { askPhone } from '../../bridge/askPhone.ts';
import { tell } from '../question.ts';

/** Lets the customer pass a text to another app. If the phone can't do that, they read `refusal`. */
export async function shareText(textToShare: string, refusal: string): Promise<void> {
  const { ok } = await askPhone('nativeServiceExt', { action: 'native_shareText', textToShare });
  if (!ok) await tell('PLQ-ERROR-001', refusal);
}
