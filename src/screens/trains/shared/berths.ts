/**
 * Turns berth codes into names and into options for a select; a code without a name here is shown
 * as it is.
 */
const berths: Record<string, string> = {
  LB: 'Lower Berth',
  UB: 'Upper Berth',
  MB: 'Middle Berth',
  SU: 'Side Upper Berth',
  SL: 'Side Lower Berth',
  CP: 'Coupe',
  CB: 'Cabin',
  SM: 'Side Middle',
  AS: 'Aisle',
  WS: 'Window Side',
  NP: 'No Preference',
};

export const berthName = (code = ''): string => berths[code] ?? code;
export const allBerths = Object.keys(berths);

/** The berths to choose from, including "No Preference". */
export function berthOptions(codes: string[] = []) {
  // The set keeps "NP" from appearing twice.
  return [...new Set([...codes, 'NP'])].map((val) => ({ val, desc: berthName(val) }));
}
