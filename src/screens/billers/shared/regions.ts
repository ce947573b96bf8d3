/**
 * The regions of the electricity board, in the order of its list. Only the first code is certain. The others are
 * numbered in the list's order; if they are wrong, correct them here.
 */
const codes: Record<string, string> = {
  'Chennai North': '01',
  Villupuram: '02',
  Coimbatore: '03',
  Erode: '04',
  Madurai: '05',
  Trichy: '06',
  Tirunelveli: '07',
  Vellore: '08',
  'Chennai South': '09',
};

export const regions = Object.keys(codes);

export const regionCode = (region: string): string => codes[region];
