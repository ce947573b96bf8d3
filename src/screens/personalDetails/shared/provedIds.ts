/**
 * Element ids that defineProved shows in turn, never both together.
 */
export const prove = 'verify';
export const proved = 'verified';
