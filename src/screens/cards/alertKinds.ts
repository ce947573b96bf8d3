/** What the card service can alert a customer about, by the members of its record. */
export const alertKinds = {
  trt: 'Channels',
  mcc: 'Merchants',
  it: 'Use abroad',
  daylimit: 'Daily limit',
  safemode: 'Safe mode',
  cardBlock: 'Card block',
  delBlock: 'Channel blocks',
} as const;

export type AlertKind = keyof typeof alertKinds;
