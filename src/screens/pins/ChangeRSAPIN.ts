/*
 * Sends the RSA PIN form as a change; going back leads to the settings.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveForSettings, sendTokenPin } from './shared/tokenPin.ts';

export const changeTokenPin = (): Promise<void> => sendTokenPin('change');

export const backPressed = wayBack(leaveForSettings);
