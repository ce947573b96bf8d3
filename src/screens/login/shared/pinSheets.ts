/** Sheets of the login screen for a customer who has forgotten a PIN, or whose PIN is locked. */
export const pinSheets = {
  choice: 'forgotPin_sheet',
  knownMpin: 'knownMpin_sheet',
  unlockMpin: 'unlockMPin_modal_main_div',
  unlockLoginPin: 'unlockLoginPin_modal_main_div',
} as const;

/** The field for the MPIN that a new login PIN requires. */
export const knownMpin = 'knownMpin';
