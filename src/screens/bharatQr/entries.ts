import { fernlight } from '../../runtime/namespace';
import { offerActions } from '../../shell/navigation';

offerActions({ latestQrPayment: () => fernlight.util.launchScreen('BQR_TransactionHistory', 9) });
