/**
 * Element ids that the sheet's markup and its script must share.
 */
export const mpinSheet = 'MPINrowmodal_main_div';
export const mpinField = 'Single_Mpin';
