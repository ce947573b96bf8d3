/**
 * Names of page elements, such as the button `markChanged` enables.
 */
export const saveButton = 'SaveSubmit';
export const homeTab = 'homeTab';
export const abroadTab = 'abroadTab';
