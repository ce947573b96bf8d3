import type { AlertKind } from '../../bank/cards.ts';

/** What the card service can alert a customer about, by the members of its record. */
export const alertKinds: Record<AlertKind, string> = {
  trt: 'Channels',
  mcc: 'Merchants',
  it: 'International use',
  daylimit: 'Daily limit',
  safemode: 'Safe mode',
  cardBlock: 'Card block',
  delBlock: 'Channel blocks',
};
