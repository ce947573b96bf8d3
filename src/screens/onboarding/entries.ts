import { fernlight } from '../../runtime/namespace';
import { offerActions } from '../../shell/navigation';

offerActions({ manageDevices: () => fernlight.util.launchScreen('ManageRegisteredDevices', 9) });
