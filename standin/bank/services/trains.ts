/*
 * Answers the app's requests for train tickets from a small state kept per phone: the last search,
 * the places seen last, the user ID and the saved passengers. A customer goes from the search to
 * the places and then to the fare, and these steps store what later ones need. The fare request is
 * held against the places seen last, so the places have to be fetched before it. It also sets the
 * user ID that later searches report, and adds newly named passengers to the saved ones.
 */
import type {
  Availability,
  Country,
  Journey,
  Passenger,
  Quota,
  SavedPassenger,
} from '../../../src/bank/trains.ts';
import * as bank from '../../../src/bank/trains.ts';
import { parseDate, writeDate } from '../../../src/runtime/formats/dates.ts';
import { plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { agree } from '../agree.ts';
import { inDays } from '../days.ts';
import { fares, verifyFare } from '../fares.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { stationNames, stopsOf, trainsBetween } from '../timetable.ts';
import { done, offerTicket, refused, serviceCharge } from '../trainBookings.ts';

/** What the railway knows of a customer: the proven user ID, the last search and the saved passengers. */
const customers = perPhone(() => ({
  userId: '',
  search: { firstTimeUser: 'N', FromStationCode: 'SBC', ToStationCode: 'MAS' },
  /** Whose places the customer has seen last. */
  seen: {} as Partial<Journey>,
  passengers: [
    {
      TYPE: 'Adult',
      NICKNAME: 'Amma',
      NAME: 'Lakshmi Rao',
      GENDER: 'F',
      AGE: '61',
      BERTH: 'LB',
      CREATE_TS: inDays(-286),
    },
    {
      TYPE: 'Infant',
      NICKNAME: 'Chinnu',
      NAME: 'Anika Rao',
      GENDER: 'F',
      AGE: '2',
      CREATE_TS: inDays(-204),
    },
  ] as SavedPassenger[],
}));

/**
 * Drops the saved passenger with this nickname; an unknown nickname removes nobody. The filtered
 * list is a new array that takes the place of the old one, so callers must read the customer's
 * passengers again after this call.
 */
function forgetPassenger(phone: Phone, nickname: string): void {
  const customer = customers(phone);
  customer.passengers = customer.passengers.filter(({ NICKNAME }) => NICKNAME !== nickname);
}

const quotas: Quota[] = [
  { value: 'GN', type: 'General' },
  { value: 'TQ', type: 'Tatkal' },
  { value: 'LD', type: 'Ladies' },
];

/**
 * India comes first and the others follow by name; the mapping keeps this order.
 */
const countries: Country[] = [
  ['IN', 'India'],
  ['AU', 'Australia'],
  ['FR', 'France'],
  ['DE', 'Germany'],
  ['JP', 'Japan'],
  ['NP', 'Nepal'],
  ['SG', 'Singapore'],
  ['LK', 'Sri Lanka'],
  ['AE', 'United Arab Emirates'],
  ['GB', 'United Kingdom'],
  ['US', 'United States'],
].map(([COUNTRY_CODE, DESCRIPTION]) => ({ COUNTRY_CODE, DESCRIPTION }));

/**
 * What availability() works from. The quota isn't in it, so the places are the same for each
 * quota.
 */
type Enquiry = Record<'Class' | 'JourneyDate' | 'TrainNo' | 'FromStation', string>;

/** Only children can ask for a berth of their own, and only older people for a concession. */
function checkPassenger(one: Passenger): void {
  const { passengerName: name, passengerAge, passengerGender, passengerNationality: country } = one;
  const age = Number(passengerAge);
  // Ages 5 and 11 still pass, while 4 and 12 throw. Without a request for a berth, this range
  // doesn't matter.
  if (one.passengerBerthRequired && (age < 5 || age > 11))
    throw new Error(`${name} isn't a child of 5 to 11`);
  // With 'F' a concession starts at 58, with any other gender at 60: at 58, 'F' passes and the
  // others throw.
  if (one.passengerConcession && age < (passengerGender === 'F' ? 58 : 60))
    throw new Error(`${name} is too young for a concession`);
  if (!one.passengerBerthChoice) throw new Error(`${name} has chosen no berth, nor that any will do`);
  // The two fields are joined as text, so both must be empty strings. A field left undefined would
  // throw here as well.
  if (country === 'IN' && one.passengerCardNumber + one.passengerDOB !== '')
    throw new Error(`${name} needs no passport`);
}

/**
 * Berth codes by class. A class that isn't listed gets the same five as SL from availability(),
 * apart from 2S, which gets no list at all.
 */
const berths: Record<string, string[]> = { SL: ['LB', 'MB', 'UB', 'SL', 'SU'], CC: ['WS'], EC: ['WS'] };
/**
 * One status for each day that availability() lists, counted from the asked day: a further entry
 * makes the list a day longer.
 */
const places = [
  'AVAILABLE-0042',
  'AVAILABLE-0007',
  'RLWL12/WL5',
  'REGRET',
  'AVAILABLE-0115',
  'NOT AVAILABLE',
];

/** Whether a train has left the station on that day. */
function hasLeft(trainNumber: string, from: string, day: Date): boolean {
  // A train that isn't found leaves this undefined. The text compared below then ends in
  // "undefined", which sorts after the digits of a time, so such a train has left on past days but
  // not today.
  const departs = trainsBetween(from, '').find((train) => train.trainNumber === trainNumber)?.departureTime;
  const pattern = 'yyyy-MM-dd';
  // Both sides run from the year down to the minute with padded numbers, so comparing them as text
  // compares the times. This needs departureTime as HH:mm, too. On the same day 06:15 sorts before
  // 14:30, and the train has left.
  return `${writeDate(day, pattern)} ${departs}` < writeDate(new Date(), `${pattern} HH:mm`);
}

function availability({ Class: trainClass, JourneyDate, TrainNo, FromStation }: Enquiry): Availability {
  // A date that can't be parsed falls back to today.
  const first = parseDate(JourneyDate, 'dd-MMM-yyyy') ?? new Date();
  // In rupees; a class without a fare of its own costs 500.
  const fare = fares[trainClass] ?? 500;
  // The Date constructor carries days past the end of a month over into the next: 30 April with an
  // index of 2 is day 32, which becomes 2 May.
  const day = (index: number) => new Date(first.getFullYear(), first.getMonth(), first.getDate() + index);
  // The 60 taken off the base fare comes back as the reservation charge of 40 and the superfast
  // charge of 20, so a fare of 500 is sent as 440.00 + 40 + 20. Whoever changes one of these
  // charges must change the 60 with it. The total is multiplied by 100 because plainAmount() takes
  // hundredths. Flags such as foodChoiceEnabled are the texts 'true' and 'false', not booleans.
  return {
    avlDayList: places.map((availablityStatus, index) => ({
      journeyDate: writeDate(day(index), 'dd-MMM-yyyy'),
      availablityStatus: hasLeft(TrainNo, FromStation, day(index)) ? 'TRAIN DEPARTED' : availablityStatus,
    })),
    baseFare: (fare - 60).toLocaleString('en-IN', { minimumFractionDigits: 2 }),
    reservationCharge: '40',
    superfastCharge: '20',
    cateringCharge: '0',
    tatkalFare: '0',
    serviceTax: '0.00',
    dynamicFare: '0',
    totalFare: plainAmount(fare * 100),
    bkgCfg: {
      applicableBerthTypes:
        trainClass === '2S' ? undefined : (berths[trainClass] ?? ['LB', 'MB', 'UB', 'SL', 'SU']),
      foodChoiceEnabled: String(['EC', 'SL'].includes(trainClass)),
      foodDetails: trainClass === 'SL' ? ['V'] : ['V', 'N', 'J'],
      seniorCitizenApplicable: 'true',
    },
    informationMessage: [
      { message: 'Bedding is not provided in this class.', popup: String(trainClass === '3E') },
    ],
  };
}

export const searchable: Searchable[] = [
  {
    name: 'Train tickets',
    action: 'Trains',
    words: 'book train, train ticket, rail, irctc, pnr, cancel ticket, train bookings, train refund',
  },
];

/**
 * Each key names a request, with the operation after a space where one request has several:
 * IrctcPassengerMaster alone stores a passenger, while FETCH and DELETE have entries of their own.
 */
export const services: Services = {
  IrctcGetStationDetails: answers(bank.fetchRailwayFacts, (_request, phone) => ({
    ...done,
    trainDetails: Object.entries(stationNames)
      .map(([code, name]) => `${name} - ${code}`)
      .sort(),
    QuotaList: quotas,
    SearchedDetails: customers(phone).search,
    ReservationChoice: [
      { type: 'Book, whatever places there are', value: '99' },
      { type: 'Book only if all are in one coach', value: '1' },
      { type: 'Book only with at least one lower berth', value: '2' },
    ],
  })),
  IrctcTrainBetStations: answers(
    bank.findTrains,
    ({ TrainBetweenStationReq: { FromStation, DestinationStation } }, phone) => {
      const customer = customers(phone);
      // Kept so that the next IrctcGetStationDetails can send it back as SearchedDetails.
      customer.search = {
        firstTimeUser: 'N',
        FromStationCode: FromStation,
        ToStationCode: DestinationStation,
      };
      return {
        ...done,
        Response: {
          trainBtwnStnsList: trainsBetween(FromStation, DestinationStation),
          RegisteredUser: customer.userId ? 'Y' : 'N',
          IrctcUserID: customer.userId,
          EmailID: phone.customer.email,
          MobileNumber: phone.customer.mobile,
        },
      };
    },
  ),
  IrctcGetAvailableDetails: answers(bank.fetchPlaces, ({ TrainAvalabilityEnqReq: asked }, phone) => {
    const { TrainNo: TrainNumber, FromStation, ToStation, Class, Quota } = asked;
    // Replaces what was seen before, so only the latest enquiry counts when the fare is verified.
    // TrainNo is stored as TrainNumber, the name under which the fare request is compared.
    customers(phone).seen = { TrainNumber, FromStation, ToStation, Class, Quota };
    return { ...done, Response: availability(asked) };
  }),
  IrctcTrainScheduleEnquiry: answers(
    bank.fetchStops,
    ({ TrainScheduleEnquiry: { TrainNumber, StartingStation } }) => ({
      ...done,
      Response: { stationList: stopsOf(TrainNumber, StartingStation) },
    }),
  ),
  IrctcBoardingStationEnquiry: answers(
    bank.fetchBoardingStations,
    ({ TrainScheduleEnquiry: { TrainNumber, StartingStation } }) => {
      // The same stops go out twice: the first four as boarding stations in the "name - code"
      // form, and all of them with their full fields.
      const stops = stopsOf(TrainNumber, StartingStation);
      return {
        ...done,
        Response: {
          boardingStationList: stops
            .slice(0, 4)
            .map(({ stationName, stationCode }) => ({ stnNameCode: `${stationName} - ${stationCode}` })),
        },
        stationList: stops,
      };
    },
  ),
  // Every user ID exists, except those that begin with "x".
  IrctcUserStatus: answers(bank.checkRailwayUser, ({ UserStatusEnquiryReq: { UserID } }) =>
    /^x/i.test(UserID) ? refused('No user was found with this user ID.') : done,
  ),
  IrctcGetstateCity: answers(bank.fetchPlace, ({ GetStateCityEnq: { pinCode, city } }) => {
    // Any PIN code that begins with 9 stands for one that doesn't exist. The status still says
    // success; the statusCode and the error text tell the failure. The cast lets this shorter
    // answer pass the type of a full one.
    if (pinCode.startsWith('9')) {
      return { status: 'success', statusCode: '1', error: 'There is no such PIN code.' } as never;
    }
    // Compared as text, which gives the order of the numbers as long as the codes have equally
    // many digits: 560001 is in BENGALURU, 570000 and above in MYSURU.
    const cityList = pinCode < '570000' ? 'BENGALURU' : 'MYSURU';
    // Post offices are sent only when the request names a city, whichever it is. Without one, the
    // answer holds just the state and the city.
    const postofficeList = city === undefined ? undefined : [`${cityList} G.P.O.`, `${cityList} Fort`];
    return { ...done, Response: { state: 'KARNATAKA', cityList, postofficeList } };
  }),
  IrctcFetchCountries: answers(bank.listRailwayCountries, () => ({
    response: { CountryRecordData: countries },
  })),
  IrctcNickNameVerify: answers(bank.checkNickname, ({ NickNameVerifyReq: { NickName } }, phone) =>
    customers(phone).passengers.some(({ NICKNAME }) => NICKNAME === NickName)
      ? refused('You have saved a passenger under this nickname already.')
      : done,
  ),
  'IrctcPassengerMaster FETCH': answers(bank.listPassengers, (_request, phone) => ({
    ...done,
    PassengerDetails: customers(phone).passengers,
  })),
  'IrctcPassengerMaster DELETE': answers(bank.removePassenger, ({ PassengerMasterEnq: asked }, phone) => {
    forgetPassenger(phone, asked.PassNickName);
    return done;
  }),
  IrctcPassengerMaster: answers(bank.storePassenger, ({ PassengerMasterEnq: asked }, phone) => {
    // Removing first makes storing under a known nickname a replacement, which moves to the end of
    // the list.
    forgetPassenger(phone, asked.PassNickName);
    // The list is read again here because forgetPassenger() has just put a new array in its place.
    customers(phone).passengers.push({
      TYPE: asked.PassType,
      NICKNAME: asked.PassNickName,
      NAME: asked.PassName,
      GENDER: asked.PassGender,
      AGE: asked.PassAge,
      CREATE_TS: writeDate(new Date(), 'dd-MMM-yyyy'),
      NATIONALITY: asked.PassNationality,
      NATIONALITY_DESC: asked.PassNationalityDesc,
      BERTH: asked.PassBerth,
      FOOD_CHOICE: asked.PassFoodChoice,
      CARD_NUMBER: asked.PassCardNumber,
      DOB: asked.PassDOB,
      IRCTCUSERID: asked.PassuserID,
    });
    return done;
  }),
  IrctcVerifyFareDetails: answers(bank.verifyFare, (request, phone) => {
    const customer = customers(phone);
    const { UserID, PassengerDetails, InfantDetails } = request.FareVerificationReq;
    // Comes before anything is stored, so a request that is stopped here changes nothing for the
    // customer.
    agree(request.FareVerificationReq, customer.seen);
    // Throws at the first passenger who breaks a rule. Infants don't go through these rules.
    PassengerDetails.forEach(checkPassenger);
    customer.userId = UserID;
    const CREATE_TS = writeDate(new Date(), 'dd-MMM-yyyy');
    // Brings both kinds of travellers into the form of saved passengers. Everyone in
    // PassengerDetails becomes an 'Adult', a child of 8 too; infants have no berth, food or
    // passport fields.
    const named: SavedPassenger[] = [
      ...PassengerDetails.map((one) => ({
        TYPE: 'Adult',
        NICKNAME: one.passengerNickName,
        NAME: one.passengerName,
        GENDER: one.passengerGender,
        AGE: one.passengerAge,
        CREATE_TS,
        IRCTCUSERID: UserID,
        NATIONALITY: one.passengerNationality,
        NATIONALITY_DESC: one.passengerNationalityDesc,
        BERTH: one.passengerBerthChoice,
        FOOD_CHOICE: one.passengerFoodChoice,
        CARD_NUMBER: one.passengerCardNumber,
        DOB: one.passengerDOB,
      })),
      ...InfantDetails.map((one) => ({
        TYPE: 'Infant',
        NICKNAME: one.NickName,
        NAME: one.name,
        GENDER: one.gender,
        AGE: one.age,
        CREATE_TS,
        IRCTCUSERID: UserID,
      })),
    ];
    // A passenger without a nickname isn't saved, and one whose nickname is known keeps the old
    // details, unlike with IrctcPassengerMaster, which replaces them.
    const isNew = ({ NICKNAME }: SavedPassenger) =>
      NICKNAME !== '' && !customer.passengers.some((known) => known.NICKNAME === NICKNAME);
    customer.passengers.push(...named.filter(isNew));
    const fare = verifyFare(request.FareVerificationReq);
    // The ticket is offered together with the fare just worked out, and the app gets the ID of
    // that offer along with the fare.
    return {
      ...done,
      Response: fare,
      clientTransactionId: offerTicket(phone, request.FareVerificationReq, fare),
      AgentServiceChrg: serviceCharge,
    };
  }),
};
