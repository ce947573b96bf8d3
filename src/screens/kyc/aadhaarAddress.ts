/** What the Aadhaar system knows of where somebody lives. */
export interface AadhaarAddress {
  houseNumber?: string;
  street?: string;
  locality?: string;
  postOffice?: string;
  landmark?: string;
  /** Village, town or city. */
  vtc?: string;
  subDistrict?: string;
  district?: string;
  state?: string;
  pinCode?: string;
  /** The same, ready to be read, where the bank has put it together. */
  AADHAAR_PERM_ADDR?: string;
  AADHAAR_COM_ADDR?: string;
}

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
