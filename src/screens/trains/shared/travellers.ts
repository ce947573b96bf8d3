/*
 * Describes the people of a booking in one line each. Parts that don't apply are passed as `false`
 * or empty and drop out before the rest is joined.
 */
import type { Infant, Passenger } from '../../../bank/trains.ts';
import { berthName } from './berths.ts';
import { foodName, genderName } from './records.ts';

/** A person's details in one line. */
export const described = (...parts: (string | false | undefined)[]): string =>
  parts.filter(Boolean).join(' · ');

/**
 * A berth choice of "NP" and an empty food code add nothing, so the line can be as short as "34
 * Years · Male".
 */
export const aboutPassenger = (one: Passenger): string =>
  described(
    `${one.passengerAge} Years`,
    genderName(one.passengerGender),
    one.passengerBerthChoice !== 'NP' && berthName(one.passengerBerthChoice),
    one.passengerFoodChoice !== '' && foodName(one.passengerFoodChoice),
    // These two change the fare.
    one.passengerBerthRequired && 'With a berth',
    one.passengerConcession && 'Concession',
  );

export const aboutInfant = ({ age, gender }: Infant): string => described(`${age} Years`, genderName(gender));
