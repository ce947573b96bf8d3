import { fernlight } from '../../runtime/namespace';
import { offerActions } from '../../shell/navigation';

offerActions({ addBiller: () => fernlight.util.launchScreen('AddBillerBBPS', 9) });
