import type { MessageCode } from '../../../runtime/messages.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';
import { askRailway, thisApp } from './service.ts';
import { railway, type TrainsFound } from './state.ts';

interface Options {
  /** False where the customer only repeats a search. */
  isNew?: boolean;
  failed?: (code: MessageCode) => void;
}

/** Finds the trains for the journey in `StationDetails` and opens their list. */
export async function searchTrains({ isNew = true, failed }: Options = {}): Promise<void> {
  const {
    selectedFromStation: FromStationDesc,
    selectedFromStationCode: FromStation,
    selectedToStation: DestinationStationDesc,
    selectedToStationCode: DestinationStation,
    gDate: JourneyDate,
  } = StationDetails;
  const TrainBetweenStationReq = {
    FromStation,
    DestinationStation,
    ...(isNew && { FromStationDesc, DestinationStationDesc }),
    JourneyDate,
  };
  const request = { TrainBetweenStationReq, ...(isNew && thisApp()) };
  const reply = await askRailway<{ Response: TrainsFound }>('IrctcTrainBetStations', request, { failed });
  if (!reply) return;
  railway().TrainBetStations = reply.Response;
  store('IRCTCTRAINDET', JSON.stringify(StationDetails));
  fernlight.util.launchScreen('IRCTC_Search', 9);
}
