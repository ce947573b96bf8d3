import { askPhone } from '../../bridge/askPhone.ts';
import { tell } from '../question.ts';

/** Lets the customer hand a text to another app. When the phone can't, he reads `refusal`. */
export async function shareText(textToShare: string, refusal: string): Promise<void> {
  const { ok } = await askPhone('nativeServiceExt', { action: 'native_shareText', textToShare });
  if (!ok) await tell('PLQ-ERROR-001', refusal);
}
