import { fernlight } from '../../runtime/namespace.ts';
import { offerActions } from '../../shell/navigation.ts';

offerActions({ manageDevices: () => fernlight.util.launchScreen('ManageRegisteredDevices', 9) });
