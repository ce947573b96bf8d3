/*
 * Offers an action that opens the screen of the latest Bharat QR payment.
 */
import { fernlight } from '../../runtime/namespace.ts';
import { offerActions } from '../../shell/navigation.ts';

offerActions({ latestQrPayment: () => fernlight.util.launchScreen('BQR_TransactionHistory', 9) });
