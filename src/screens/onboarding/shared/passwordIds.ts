export const passwordSheet = 'ibPassword';
export const passwordField = 'ibPasswordValue';
