export const passwordSheet = 'ibPassword';
export const passwordField = 'ibPasswordValue';
export const supportNote = 'supportNote';
