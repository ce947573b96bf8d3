import { fernlight, publish } from '../../runtime/namespace';
import { offerActions } from '../../shell/navigation';
import { watchScreen } from '../../shell/page';
import { askRailway, thisApp } from './shared/service';
import type { RailwayState } from './shared/state';

type Reply = Pick<RailwayState, 'QuotaList' | 'SearchedDetails' | 'ReservationChoice'> & {
  trainDetails: string[];
  FoodList?: unknown;
  BerthList?: unknown;
};

/** Fetches what every screen of the trains needs, and opens one of them. */
export async function openTrains(screen: string): Promise<void> {
  const hasLeft = watchScreen();
  const reply = await askRailway<Reply>('IrctcGetStationDetails', thisApp(), {
    otherCode: 'nothing',
    failed: (code) => code === 'QZR-LOGIN-TECH' && fernlight.app.gCommonHome(),
  });
  if (!reply || hasLeft()) return;
  const { trainDetails, QuotaList, SearchedDetails, FoodList, BerthList, ReservationChoice } = reply;
  Qzr.IRCTC = {
    TrainDetails: trainDetails,
    QuotaList,
    SearchedDetails,
    FoodList,
    BerthList,
    ReservationChoice,
  };
  fernlight.util.launchScreen(screen, 9);
}

function callIrctc(): void {
  fernlight.app.common.setGACustEvntScr('irctc', 'irctc_click');
  void openTrains('IRCTC_Booking');
}

offerActions({ checkPnrStatus: () => void openTrains('IRCTC_PNRStatus') });

const common = { callIrctc };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace' {
  interface Common extends Published {}
}
