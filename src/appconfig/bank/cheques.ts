/** The bank's name, as it stands on its cheques. */
export const draweeBank = 'Mavro Bank';
