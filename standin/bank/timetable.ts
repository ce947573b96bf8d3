/*
 * Works out train connections and stops from four fixed trains and a table of stations. The same
 * trains run between whichever two stations are asked for, and the route of a train follows from
 * its number, so equal questions get equal answers. Times are minutes after midnight until they
 * are written out.
 */
import type { Stop, Train } from '../../src/bank/trains.ts';

/** The railway of the desk: its stations, and trains that run between any two of them. */
export const stationNames: Record<string, string> = {
  ADI: 'AHMEDABAD JN',
  AGC: 'AGRA CANTT',
  ASR: 'AMRITSAR JN',
  BBS: 'BHUBANESWAR',
  BPL: 'BHOPAL JN',
  BRC: 'VADODARA JN',
  BSB: 'VARANASI JN',
  BZA: 'VIJAYAWADA JN',
  CAN: 'KANNUR',
  CBE: 'COIMBATORE JN',
  CDG: 'CHANDIGARH',
  CLT: 'KOZHIKODE',
  CNB: 'KANPUR CENTRAL',
  CSMT: 'MUMBAI CSMT',
  DDN: 'DEHRADUN',
  DR: 'DADAR',
  ERS: 'ERNAKULAM JN',
  GHY: 'GUWAHATI',
  GWL: 'GWALIOR JN',
  HWH: 'HOWRAH JN',
  HYB: 'HYDERABAD DECCAN',
  INDB: 'INDORE JN',
  JP: 'JAIPUR JN',
  KPD: 'KATPADI JN',
  LKO: 'LUCKNOW NR',
  MAO: 'MADGAON JN',
  MAQ: 'MANGALURU CENTRAL',
  MAS: 'CHENNAI CENTRAL',
  MDU: 'MADURAI JN',
  MYS: 'MYSURU JN',
  NDLS: 'NEW DELHI',
  NGP: 'NAGPUR JN',
  NZM: 'HAZRAT NIZAMUDDIN',
  PNBE: 'PATNA JN',
  PUNE: 'PUNE JN',
  RNC: 'RANCHI JN',
  SBC: 'BENGALURU CITY',
  SC: 'SECUNDERABAD JN',
  ST: 'SURAT',
  TVC: 'THIRUVANANTHAPURAM',
  UBL: 'HUBBALLI JN',
  VSKP: 'VISAKHAPATNAM JN',
  YPR: 'YESVANTPUR JN',
};

/** Where a train may start or end instead, in the same city. */
const neighbours: Record<string, string> = { SBC: 'YPR', NDLS: 'NZM', CSMT: 'DR', HYB: 'SC' };

// biome-ignore format: a line for each train.
const trains = [
  { trainNumber: '12640', trainName: 'Nilgiri Express', departs: 6 * 60, minutes: 5 * 60 + 25, avlClasses: ['CC', 'EC', '2S'] },
  { trainNumber: '12658', trainName: 'Coromandel Mail', departs: 21 * 60 + 30, minutes: 6 * 60 + 45, avlClasses: ['SL', '3A', '2A', '1A'] },
  { trainNumber: '16022', trainName: 'Kaveri Express', departs: 20 * 60 + 15, minutes: 7 * 60 + 5, avlClasses: ['SL', '3E', '3A', '2A'] },
  { trainNumber: '22626', trainName: 'Double Decker', departs: 14 * 60 + 40, minutes: 5 * 60 + 50, avlClasses: ['CC'] },
];

/**
 * Hours start again after 24: a train that leaves at 21:30 and takes 6:45 arrives at minute 1695,
 * written as 04:15.
 */
const clock = (minutes: number) =>
  [Math.floor(minutes / 60) % 24, minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

export function trainsBetween(from: string, to: string): Train[] {
  return trains.map(({ departs, minutes, ...train }, index) => {
    // The index ties this to the order of the list: the third train starts at the neighbouring
    // station, the fourth ends at one. From SBC the third leaves YPR instead. A station without a
    // neighbour stays as it is.
    const start = (index === 2 && neighbours[from]) || from;
    const end = (index === 3 && neighbours[to]) || to;
    return {
      ...train,
      departureTime: clock(departs),
      arrivalTime: clock(departs + minutes),
      timeDuration: `${Math.floor(minutes / 60)}hrs ${minutes % 60}min`,
      fromStnCode: stationNames[start],
      fromStnCodeDet: start,
      toStnCode: stationNames[end],
      toStnCodeDet: end,
    };
  });
}

/** The stops of a train from one station on; an hour lies between two of them. */
export function stopsOf(trainNumber: string, start: string): Stop[] {
  // An unknown number gets the times of the first train.
  const { departs } = trains.find((train) => train.trainNumber === trainNumber) ?? trains[0];
  const others = Object.keys(stationNames).filter((code) => code !== start);
  // Leaves room for five stations after the first. From SBC there are 42 others, so 12640 gives
  // 12640 % 37 = 23, and the route goes on with KPD, LKO, MAO, MAQ and MAS.
  const first = Number(trainNumber) % (others.length - 5);
  return [start, ...others.slice(first, first + 5)].map((stationCode, index, { length }) => {
    // Arrivals are 65 minutes apart, and a train stands for two minutes except at its first
    // station, where Math.sign gives 0. Minutes run on past midnight, which gives the day: leaving
    // at 21:30, the fourth stop is at minute 1485, 00:45 on day 2.
    const time = departs + index * 65;
    return {
      stationName: stationNames[stationCode],
      stationCode,
      arrivalTime: index === 0 ? '' : clock(time),
      departureTime: index === length - 1 ? '' : clock(time + 2 * Math.sign(index)),
      dayCount: String(Math.floor(time / 1440) + 1),
    };
  });
}
