import { findTrains } from '../../../bank/trains.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';
import { forgetBooking, type JourneySearch, railway } from './state.ts';
import { thisApp } from './thisApp.ts';

interface Options {
  /** False if the customer only repeats a search. */
  isNew?: boolean;
  failed?: CallOptions['afterFailure'];
}

/**
 * Finds the trains for the journey in `StationDetails`. Returns false after telling the customer why there is no
 * list.
 */
export async function searchTrains({ isNew = true, failed }: Options = {}): Promise<boolean> {
  const {
    selectedFromStation: FromStationDesc,
    selectedFromStationCode: FromStation,
    selectedToStation: DestinationStationDesc,
    selectedToStationCode: DestinationStation,
    gDate: JourneyDate,
  } = StationDetails as JourneySearch;
  const TrainBetweenStationReq = {
    FromStation,
    DestinationStation,
    ...(isNew && { FromStationDesc, DestinationStationDesc }),
    JourneyDate,
  };
  const request = { TrainBetweenStationReq, ...(isNew && thisApp()) };
  const reply = await callBank(findTrains, request, { afterFailure: failed });
  if (!reply) return false;
  railway().TrainBetStations = reply.Response;
  forgetBooking();
  StationDetails.isOwn = true;
  return true;
}
