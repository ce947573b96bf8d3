/*
 * Reports the tapped entry and then calls the opener that `entries` holds for it, so renaming a
 * key changes both the page's argument and the reported name.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openInstructions, openNewInstruction } from './shared/instructions.ts';

export const backPressed = wayBack();

const entries = {
  standing_instruction_addition: openNewInstruction,
  modify_delete_standing_instruction: openInstructions,
};

export const StandingInstruction_Maintenence = {
  onClickTxnHamburgerMenu(entry: keyof typeof entries): void {
    reportTap(entry);
    void entries[entry]();
  },
};
