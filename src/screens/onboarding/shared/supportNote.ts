import { bank } from '../../../appconfig/bank';
import { setText } from '../../../runtime/page/text';
import { supportNote } from './passwordIds';

/** Whom the customer can ask. The bank may have given him a number of his own. */
export function writeSupportNote(): void {
  const { regn, CustomerCareMobNo } = Qzr;
  regn.notenum ||= CustomerCareMobNo;
  setText(
    supportNote,
    `- You can also contact our Customer Support at ${bank.supportEmail} (or) ${regn.notenum} to reset PIN.`,
  );
}
