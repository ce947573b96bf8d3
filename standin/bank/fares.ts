/*
 * Prices a train journey from a fixed table of fares by class. The sum runs in whole hundredths: a
 * fare for each passenger, then a service charge, its tax and the insurance for all of them.
 * Amounts become texts only in the reply, which also repeats the journey's own details.
 */
import type { Journey, VerifiedFare } from '../../src/bank/trains.ts';
import { hundredths, plainAmount } from '../../src/shell/amounts/moneySums.ts';
import { trainsBetween } from './timetable.ts';

/** In rupees, for an adult. */
export const fares: Record<string, number> = {
  '2S': 180,
  SL: 290,
  CC: 645,
  '3E': 710,
  '3A': 765,
  '2A': 1080,
  EC: 1315,
  '1A': 1815,
};

/**
 * What the railway charges for the journey after its final check. Travel insurance has a `premium` for each passenger,
 * in hundredths; without one, nobody is insured.
 */
export function verifyFare(asked: Journey, premium = 0): VerifiedFare {
  // A class without a row in the table costs 500 rupees.
  const fare = hundredths(fares[asked.Class] ?? 500);
  // An empty age becomes 0 and so counts as a child; an age that isn't a number pays the full
  // fare.
  const isChild = (age: string, hasBerth?: boolean) => Number(age) < 12 && !hasBerth;
  const fareOf = ({ passengerAge, passengerBerthRequired }: (typeof asked.PassengerDetails)[number]) =>
    isChild(passengerAge, passengerBerthRequired) ? fare / 2 : fare;
  // Two adults and a child of 8 without a berth in SL: 29000 + 29000 + 14500 = 72500, and with
  // charge and tax 74270, or 742.70 rupees.
  const total = asked.PassengerDetails.reduce((sum, passenger) => sum + fareOf(passenger), 0);
  const charge = 1500;
  const tax = 270;
  const insurance = asked.PassengerDetails.length * premium;
  const train = trainsBetween(asked.FromStation, asked.ToStation).find(
    ({ trainNumber }) => trainNumber === asked.TrainNumber,
  );
  return {
    totalCollectibleAmount: plainAmount(total + charge + tax + insurance),
    totalFare: plainAmount(total),
    baseFare: plainAmount(total),
    wpServiceCharge: plainAmount(charge),
    wpServiceTax: plainAmount(tax),
    travelInsuranceCharge: plainAmount(insurance),
    travelInsuranceServiceTax: '0.00',
    trainName: train?.trainName ?? '',
    trainNo: asked.TrainNumber,
    enqClass: asked.Class,
    quota: asked.Quota,
    from: asked.FromStation,
    to: asked.ToStation,
    avlDayList: [{ journeyDate: asked.JourneyDate, availablityStatus: 'AVAILABLE-0042' }],
  };
}
