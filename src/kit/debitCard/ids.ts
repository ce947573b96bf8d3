export const atmPinSheet = 'debitcard_pin_modal_main_div';
