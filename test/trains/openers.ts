/*
 * Gives IRCTC_AccountDetails an opener that sets a chosen train globally.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  IRCTC_AccountDetails: () => {
    globalThis.SelectTrainDetails = { TrainName: 'Shatabdi Express', TrainNo: '12007' };
  },
};
