/*
 * Writes an Aadhaar address on one line, from house number to PIN code; empty parts drop out, so
 * '12', '' and 'Hill Road' start '12, Hill Road'.
 */
import type { AadhaarAddress } from '../../bank/aadhaar.ts';

export function writeAadhaarAddress(address: AadhaarAddress): string {
  const { houseNumber, street, locality, postOffice, landmark } = address;
  const { vtc, subDistrict, district, state, pinCode } = address;
  const parts = [
    houseNumber,
    street,
    locality,
    postOffice,
    landmark,
    vtc,
    subDistrict,
    district,
    state,
    pinCode,
  ];
  return parts.filter(Boolean).join(', ');
}
