import { literal } from '../../runtime/messages.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { tell } from '../../shell/question.ts';
import { pick } from '../picker/picker.ts';

const languages = [
  { title: 'English', text: 'LIT_OTP_Disclaimer_English' },
  { title: () => literal('LIT_Tamill'), text: 'LIT_OTP_Disclaimer_Tamil' },
  { title: 'हिंदी', text: 'LIT_OTP_Disclaimer_Hindi' },
] as const;

/** What customers agree to when they give the bank their Aadhaar number, in a language of their choice. */
export async function DisclaimerLanguage(): Promise<void> {
  const show = ({ title }: (typeof languages)[number]) => ({
    title: typeof title === 'function' ? title() : title,
  });
  const chosen = await pick({ title: 'Language', from: [...languages], show });
  if (chosen) await tell('PLQ-INFO-001', literal(chosen.text));
}

publish(fernlight.app, { DisclaimerLanguage });
