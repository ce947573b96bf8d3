import { wayBack } from '../../kit/views/wayBack.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openAddition, openInstructions } from './shared/instructions.ts';

export const backPressed = wayBack();

const entries: Record<string, [event: string, open: () => void]> = {
  'STANDING INSTRUCTION ADDITION': ['standing_instruction_addition', openAddition],
  'MODIFY/DELETE STANDING INSTRUCTION': ['modify_delete_standing_instruction', openInstructions],
};

/** Opens the entry that the customer tapped, by its text. */
function onClickTxnHamburgerMenu(tapped: Element): void {
  const text = (tapped.querySelector('.list-row-title') ?? tapped).textContent!.trim().toUpperCase();
  if (!Object.hasOwn(entries, text)) return;
  const [event, open] = entries[text];
  reportTap(event);
  open();
}

export const StandingInstruction_Maintenence = {
  onClickTxnHamburgerMenu,
  getSIData: openInstructions,
  callInitSIAddition: openAddition,
};
