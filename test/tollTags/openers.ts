/*
 * Gives both recharge screens a fresh vehicle to be opened with.
 */
import type { Openers } from '../areas.ts';

const vehicle = () => ({
  VEHICLENUMBER: 'KA01MJ4021',
  TAGID: '34161FA8203286141',
  CURRENTBALANCE: '850.5',
});

export const openers: Openers = { FASTagRecharge: vehicle, PreFASTagRecharge: vehicle };
