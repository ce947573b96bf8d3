/**
 * Element ids that the markup and the code reading it must share.
 */
export const documentType = 'doctype';
export const front = 'proofFront';
export const back = 'proofBack';
export const declaration = 'contactDeclaration';
