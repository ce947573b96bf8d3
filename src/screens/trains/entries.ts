import { fetchRailwayFacts } from '../../bank/trains.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { offerActions } from '../../shell/links/actions.ts';
import { openHome } from '../../shell/navigation/page.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { railway } from './shared/state.ts';
import { thisApp } from './shared/thisApp.ts';

/** Fetches what every screen of the trains needs, and opens one of them. */
export async function openTrains(screen: ScreenId): Promise<void> {
  const reply = await callBank(fetchRailwayFacts, thisApp(), {
    afterFailure: (cause) => cause === 'technical' && openHome(),
  });
  if (!reply) return;
  // A link may have led here from a booking that the customer will return to.
  const state = railway();
  state.TrainDetails = reply.trainDetails;
  state.QuotaList = reply.QuotaList;
  state.SearchedDetails = reply.SearchedDetails;
  state.ReservationChoice = reply.ReservationChoice;
  openScreen(screen);
}

function callIrctc(): void {
  reportTap('irctc');
  void openTrains('IRCTC_Booking');
}

offerActions({ checkPnrStatus: () => void openTrains('IRCTC_PNRStatus') });

publish(fernlight.app.common, { callIrctc });
