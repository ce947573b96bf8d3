/** The bank's name, as printed on its cheques. */
export const draweeBank = 'Mavro Bank';
