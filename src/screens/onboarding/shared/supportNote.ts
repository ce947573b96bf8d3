import { bank } from '../../../appconfig/bank.ts';
import { setText } from '../../../runtime/page/text.ts';
import { supportNote } from './passwordIds.ts';

function write(number: string, purpose: string): void {
  const contacts = `${bank.supportEmail} (or) ${number}`;
  setText(supportNote, `- You can also contact our Customer Support at ${contacts} ${purpose}`);
}

/** Shows whom customers can ask while they register. The bank may have given them a number of their own. */
export function writeSupportNote(purpose = 'to reset PIN.'): void {
  write(Qzr.regn.notenum || Qzr.CustomerCareMobNo, purpose);
}

/** For a customer who is logged in and sets up another phone. */
export function writeActivationNote(): void {
  write(
    Qzr.Cust_Number || Qzr.CustomerCareMobNo,
    'to get your access code and follow the activate through access code option.',
  );
}
